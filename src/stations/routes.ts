import type { RouteTable } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import type { Rental } from '@/core/records/rental';

export const stationsRoutes: RouteTable = {};

// Others lead to these already. Each entry moves beside its screen when that is built.
declare module '@/core/navigation/params' {
  interface RouteParams {
    Bookings:
      | {
          hasActiveBookings?: boolean;
          hasActiveRide?: boolean;
          successBookingModal?: Pick<Booking, 'startTime' | 'endTime' | 'vehicleCategoryId'>;
        }
      | undefined;
    RideDetails: { ride: Rental };
    BookingChargingProcess: { state: 'start' | 'finish' };
  }
}
