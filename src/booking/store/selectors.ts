import { APPROVED, STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { selectActiveRental, selectAppMode } from '@/map/store/selectors';

const DAY = 24 * 60 * 60 * 1000;

/** A rider at the stations is reminded of a booking within a day. */
export const selectHasUpcomingBooking = (state: RootState) =>
  selectAppMode(state) === STATION_BASED &&
  !state.map.openBookingDialog &&
  selectActiveRental(state)?.state !== 'ACTIVE' &&
  state.map.stateBooking !== APPROVED &&
  state.bookings.getBookings.bookings.some(
    ({ startTime }) => Date.parse(startTime) < Date.now() + DAY,
  );
