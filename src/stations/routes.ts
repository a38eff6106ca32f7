import type { RouteTable } from '@/core/navigation';

export const stationsRoutes: RouteTable = {};

// Others lead to these already. Each entry moves beside its screen when that is built.
declare module '@/core/navigation/params' {
  interface RouteParams {
    Bookings: { hasActiveBookings?: boolean } | undefined;
  }
}
