/*
 * Runs the app's store against the sandbox and checks that a booked ride is shown with its own
 * booking. pickUp books a ride and hands it over in the sandbox alone, then loads the rentals so
 * that the app finds it. The test reads the result through selectRideBooking and counts the
 * requests for each booking's path.
 */
import { getBookings } from '@/booking/store/actions';
import * as map from '@/map/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { createBookings } from '../../../sandbox/bookings/bookings';
import { createHandOver } from '../../../sandbox/bookings/handOver';
import { createCity } from '../../../sandbox/city/city';
import { held, rentals, rider, sandbox, setUpRide, store } from './ride.fixture';
import { selectRideBooking } from './rideSheet';

setUpRide();
const HOUR = 3_600_000;
/**
 * Rounds down to the half hour: 10:47 UTC becomes 10:30, and after(2) is then 12:30.
 */
const start = Math.floor(Date.now() / (HOUR / 2)) * (HOUR / 2);
const after = (hours: number) => new Date(start + hours * HOUR).toISOString();

/** A booked ride that began on another phone, at the station of this place in the list. */
function pickUp(place: number) {
  const { world } = sandbox;
  const station = world
    .use(createCity)
    .areas.branches.filter(({ types }) => types.includes('STATION_BASED'))[place];
  const request = {
    branchId: station?.id,
    vehicleCategoryId: 15,
    startTime: after(0),
    endTime: after(2),
  };
  const { id } = world.use(createBookings).add(rider, request);
  world.use(createHandOver).pickUp(rider, id);
  store.dispatch(map.getActiveRental());
  return id;
}

test('each booked ride loads its own booking, also after a failure, and again after an extension or a return to the app', async () => {
  const { world } = sandbox;
  world.use(createBookings).clear();
  const shown = () => selectRideBooking(store.getState());
  const first = pickUp(0);
  await pass(14_000);
  expect(shown()?.id).toBe(first);
  expect(world.record.list({ method: 'GET', path: `/bookings/${first}` })).toHaveLength(1);

  const [ride] = held();
  rentals.operate(rider, ride?.id ?? 0, { operationType: 'END' });
  // Arranged before pickUp, since the load that pickUp dispatches leads to the booking's read. The
  // 14 seconds leave room for another attempt after the 500.
  world.answers.arrange({ method: 'GET', path: '/bookings/*', status: 500, body: '' });
  const second = pickUp(1);
  await pass(14_000);
  dismissAlerts();
  expect(shown()?.id).toBe(second);

  const bookings = world.use(createBookings);
  const booking = bookings.own(rider, second);
  booking.end += HOUR;
  // The booking ended at after(2), so one more hour makes the 3 hours expected below.
  store.dispatch(map.editBookingSuccess(bookings.describe(booking)));
  await pass(2000);
  expect(Date.parse(shown()?.endTime ?? '')).toBe(start + 3 * HOUR);

  // Support moves the return, and the rider comes back to the app.
  const read = world.record.list({ method: 'GET', path: `/bookings/${second}` }).length;
  booking.endBranchId = bookings.own(rider, first).branchId;
  store.dispatch(getBookings());
  await pass(14_000);
  expect(shown()?.endBranchId).toBe(booking.endBranchId);
  // Counted from read, as the failed attempt and its successor already asked for this path.
  expect(world.record.list({ method: 'GET', path: `/bookings/${second}` })).toHaveLength(read + 1);
});
