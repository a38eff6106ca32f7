/*
 * Checks when selectHasUpcomingBooking reports a booking, with one case for each condition that
 * decides it. Each row's start time goes through the real reducer, and its map fields are laid
 * over a fresh state.
 */
import type { Booking } from '@/core/records/booking';
import { initialState as mapState } from '@/map/store/state';
import { freshState } from '@/testing/state';
import { getBookingsSuccess } from './actions';
import { bookingsReducer } from './reducer';
import { selectHasUpcomingBooking } from './selectors';

const HOUR = 60 * 60 * 1000;
const stations = { appMode: 'STATION_BASED' };

// The limit is one day, so 23 and 25 hours lie on either side of it. A start in the past counts as
// well, since the selector has no lower bound. The last four rows keep 23 hours and change one map
// field each, so that field alone turns the result to false.
test.each<[string, number, Partial<ReturnType<typeof mapState>>, boolean]>([
  ['within a day', 23, stations, true],
  ['later', 25, stations, false],
  ['already begun', -1, stations, true],
  ['beside free vehicles', 23, { appMode: 'FREE_FLOATING' }, false],
  ['whose pick-up is offered', 23, { ...stations, stateBooking: 'APPROVED' }, false],
  ['with the booking dialog open', 23, { ...stations, openBookingDialog: true }, false],
  ['during a ride', 23, { ...stations, rental: { state: 'ACTIVE', bookingId: 1 } }, false],
])('a booking %s', (_, hours, map, isUpcoming) => {
  const startTime = new Date(Date.now() + hours * HOUR).toISOString();
  // The selector reads only the start time, so the cast booking needs no other field.
  const bookings = bookingsReducer(undefined, getBookingsSuccess([{ startTime } as Booking]));
  expect(
    selectHasUpcomingBooking({ ...freshState(), map: { ...mapState(), ...map }, bookings }),
  ).toBe(isUpcoming);
});
