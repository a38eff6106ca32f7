/*
 * Checks that a GET which fails or never answers leaves the other features working, and that a
 * press without an answer is still reported. A table pairs each press with a count of what the
 * backend then holds, and the tests walk through it in order. One app and one backend serve all
 * the tests, so each test clears the bookings and begins anew before it arranges its fault.
 */
import * as map from '@/map/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { beginAnew, orderOf } from '@/wallet/store/wallet.fixture';
import { createBookings } from '../../sandbox/bookings/bookings';
import { createRentals } from '../../sandbox/rentals/rentals';
import { chargesOf, KICK_SCOOTER, plainVehicle } from '../../sandbox/wallet/wallet.fixture';
import { booking } from './booking.fixture';

const app = setUpApp({ rider: false, tenant: 'harbour' });

const vehicle = () => plainVehicle(app.world, KICK_SCOOTER);
const rentals = () => app.world.use(createRentals);
/**
 * Looked up at each press, because the ride exists only after the reservation. An ended ride no
 * longer matches.
 */
const ride = () => rentals().of(app.rider, ['ACTIVE', 'RESERVATION'])[0];

/**
 * The order matters: the start needs the reservation made before it, and the end needs the started
 * ride. Credit counts only charges above 500, so smaller ones do not disturb the result.
 */
const presses: [what: string, press: () => { type: string }, count: () => number][] = [
  [
    'credit',
    () => orderOf('CREDIT_12'),
    () => chargesOf(app.world, app.rider).filter((amount) => amount > 500).length,
  ],
  [
    'a booking',
    () => map.bookingVehicle(booking),
    () => app.world.use(createBookings).of(app.rider, ['APPROVED']).length,
  ],
  [
    'a reservation',
    () => map.createReservation({ vehicleId: vehicle().id, startRentalState: 'RESERVATION' }),
    () => rentals().of(app.rider, ['RESERVATION']).length,
  ],
  [
    'its ride',
    () => map.rentalOperation({ rentalId: ride()?.id ?? 0, state: 'START' }),
    () => rentals().of(app.rider, ['ACTIVE']).length,
  ],
  [
    'its end',
    () => map.rentalOperation({ rentalId: ride()?.id ?? 0, state: 'END' }),
    () => rentals().of(app.rider, ['ENDED']).length,
  ],
];

const paths = ['/bookings', '/vouchers', '/payment', '/rentals', '/groups', '/groups-management'];

describe.each([...paths, '/groups/requests', '/rentals/requirements'])('while GET "%s"', (path) => {
  test.each([
    ['fails', { status: 500, body: '' }],
    ['is silent', { hang: true }],
  ])('%s, everything else still works', async (_, fault) => {
    app.world.use(createBookings).clear();
    await beginAnew(app);
    app.world.answers.arrange({ path, method: 'GET', ...fault, times: 0 });
    await pass(2000);
    for (const [what, press, count] of presses) {
      app.store.dispatch(press());
      // Before the request, the app looks up terms, position and the like.
      await pass(3000);
      // The name is compared along with the count, so a failure tells which press went wrong.
      expect([what, count()]).toEqual([what, 1]);
    }
    dismissAlerts();
  });

  test('is silent, a press that gets no answer is still reported', async () => {
    app.world.use(createBookings).clear();
    await beginAnew(app);
    app.world.answers.arrange({ path, method: 'GET', hang: true, times: 0 });
    for (const lost of ['/packages/buy', '/bookings', '/rentals']) {
      app.world.answers.arrange({ path: lost, method: 'POST', drop: true });
    }
    // The last two presses are left out, since they need a ride and the request that reserves one
    // gets no answer here.
    for (const [what, press] of presses.slice(0, 3)) {
      app.store.dispatch(press());
      // Three minutes leave time for a second alert about the same press, which would fail the
      // test.
      await pass(180_000);
      expect([what, dismissAlerts().length]).toEqual([what, 1]);
    }
  });
});
