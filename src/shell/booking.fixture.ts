import type { BookingRequest } from '@/core/records/booking';

export const HOUR = 3_600_000;
export const start = Math.ceil(Date.now() / HOUR) * HOUR + 48 * HOUR;
/** In two days, at a station of the tenant `harbour`. */
export const booking: BookingRequest = {
  reason: null,
  branchId: 21,
  startTime: new Date(start).toISOString(),
  endTime: new Date(start + 2 * HOUR).toISOString(),
  vehicleCategoryId: 15,
  userGroupCode: null,
  rentalType: 'PERSONAL',
  additions: [],
};
