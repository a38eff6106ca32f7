import type { Booking } from '@/core/records/booking';
import { idleWith } from '@/core/store/operation';

export const pickUpState = () => ({
  activeBooking: idleWith({ booking: {} as Partial<Booking> | '' | null | undefined }),
  pickUp: idleWith({ rental: {} as Partial<Booking> }),
  stateBooking: '',
  /** The notice of the next booking stays away until the list of bookings has come anew. */
  isNoticeClosed: false,
  /** Points that each open sheet of a station or a pick-up takes. */
  stationSheets: {} as Record<string, number>,
});
