import { put, select } from 'typed-redux-saga';
import { getBookingById } from '@/booking/store/actions';
import { selectRide } from '@/map/store/selectors';
import { selectRideBooking } from '../rideSheet';

/** A booked ride's booking says where and when it ends. After a failure the next refresh asks again. */
export function* loadRideBooking$() {
  if (!(yield* select(selectRideBooking))) yield* reloadRideBooking$();
}

/** An extension moves the time of return, and support may move the station. */
export function* reloadRideBooking$() {
  const bookingId = (yield* select(selectRide))?.bookingId;
  if (bookingId) yield* put(getBookingById(bookingId));
}
