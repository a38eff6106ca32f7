import type { Booking } from '@/core/records/booking';
import { idleWith } from '@/core/store/operation';

export const pickUpState = () => ({
  activeBooking: idleWith({ booking: {} as Partial<Booking> | '' | null | undefined }),
  pickUp: idleWith({ rental: {} as Partial<Booking> }),
  stateBooking: '',
  /** The notice about the next booking stays closed until the list of bookings is loaded again. */
  isNoticeClosed: false,
  /** The heights of open sheets of stations and pick-ups. */
  stationSheets: {} as Record<string, number>,
});
