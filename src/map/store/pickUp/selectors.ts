import type { Booking } from '@/core/records/booking';
import { isWaiting } from '@/core/records/bookingFacts';
import type { RootState } from '@/core/store/state';

export const selectActiveBooking = (state: RootState) => state.map.activeBooking;

const isBooking = (held: Partial<Booking> | '' | null | undefined): held is Booking =>
  held !== '' && Boolean(held?.id);

/** The due booking, as long as it can be picked up. */
export function selectDueBooking({ map }: RootState): Booking | undefined {
  const { booking } = map.activeBooking;
  return isBooking(booking) && isWaiting(booking.state) ? booking : undefined;
}

/** A dock's or charger's sheet may lie over that of a pick-up: the highest counts. */
export const selectStationSheetHeight = ({ map }: RootState) =>
  Math.max(0, ...Object.values(map.stationSheets));
