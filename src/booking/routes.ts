import type { RouteTable } from '@/core/navigation';

export const bookingRoutes: RouteTable = {};
