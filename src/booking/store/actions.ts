import type { Booking } from '@/core/records/booking';
import { createRemoteActions } from '@/core/store/actions';

/** The rider's coming bookings, the next one first. */
export const [getBookings, getBookingsSuccess, getBookingsFail] = createRemoteActions<
  void,
  Booking[]
>('[BOOKINGS] get all bookings');
