import { put, select } from 'typed-redux-saga';
import { getBookingById } from '@/booking/store/actions';
import { selectRide } from '@/map/store/selectors';
import { selectRideBooking } from '../rideSheet';

/** The booking of a ride says where and when it ends. After a failure the next refresh loads it again. */
export function* loadRideBooking$() {
  if (!(yield* select(selectRideBooking))) yield* reloadRideBooking$();
}

/** Loads it again, because an extension changes the time of return, and support may change the station. */
export function* reloadRideBooking$() {
  const bookingId = (yield* select(selectRide))?.bookingId;
  if (bookingId) yield* put(getBookingById(bookingId));
}
