import { APPROVED, STATION_BASED } from '@/core/constants';
import { selectActiveRental, selectAppMode } from '@/map/store/selectors';
import type { MapRoot } from '@/map/store/state';
import type { BookingsRoot } from './state';

const DAY = 24 * 60 * 60 * 1000;

/** A rider at the stations is reminded of a booking within a day. */
export const selectHasUpcomingBooking = (state: MapRoot & BookingsRoot) =>
  selectAppMode(state) === STATION_BASED &&
  !state.map.openBookingDialog &&
  selectActiveRental(state)?.state !== 'ACTIVE' &&
  state.map.stateBooking !== APPROVED &&
  state.bookings.getBookings.bookings.some(
    ({ startTime }) => Date.parse(startTime) < Date.now() + DAY,
  );
