import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { VehicleCategory } from '@/core/records/vehicle';
import { bookingTimePattern, getFormattedDate } from '@/core/utils/dates';

/** A station as the map lists it, or the little that a booking says of it. */
export type Station = Pick<Branch, 'id'> & Partial<Branch>;

export function stationsOf(booking: Booking, branches: readonly Station[]) {
  const pickUpId = booking.branch?.id ?? booking.branchId;
  return {
    pickUp: branches.find(({ id }) => id === pickUpId),
    /** Only where the booking names one. */
    end: branches.find(({ id }) => id === booking.endBranchId),
  };
}

export const streetOf = (station?: Station) => station?.contactInfo?.address?.street ?? '';

export const categoryName = (category?: VehicleCategory) =>
  category?.appProperties?.name || category?.name;

/** Start and end in the pattern; with their years when those differ. */
export function windowTexts({ startTime, endTime }: Booking, pattern = bookingTimePattern()) {
  const isSameYear = getFormattedDate(startTime, 'YYYY') === getFormattedDate(endTime, 'YYYY');
  const shown = isSameYear ? pattern : 'DD.MM.YYYY HH:mm';
  return { start: getFormattedDate(startTime, shown), end: getFormattedDate(endTime, shown) };
}
