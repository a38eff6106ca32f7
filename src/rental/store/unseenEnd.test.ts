/*
 * Checks when a ride gets its summary if the app did not see it end, or if the moment did not
 * suit. ride creates a rental in the sandbox and has the app load it, endElsewhere ends it without
 * the app, and look loads the list that now lacks it. standOn feigns the current screen, and
 * endedId tells whose summary is set, or null.
 */
import {
  createReservation,
  getActiveRental,
  pickUpVehicle,
  rentalOperation,
} from '@/map/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { createRentals } from '../../../sandbox/rentals/rentals';
import { KICK_SCOOTER, plainVehicle } from '../../../sandbox/wallet/wallet.fixture';
import { selectEndedRentalId } from './selectors';

const app = setUpApp();

const vehicleId = () => plainVehicle(app.world, KICK_SCOOTER).id;
const endedId = () => selectEndedRentalId(app.store.getState());

/** A ride that the app has shown. */
async function ride() {
  const request = { vehicleId: vehicleId(), startRentalState: 'ACTIVE' } as const;
  const { id } = app.world.use(createRentals).create(app.rider, request);
  // The app has to load the ride while it runs, or it could not notice later that it is gone.
  await look(2000);
  return id;
}

const endElsewhere = (id: number) =>
  app.world.use(createRentals).operate(app.rider, id, { operationType: 'END' });

async function look(time: number) {
  app.store.dispatch(getActiveRental());
  await pass(time);
}

/** The app's code is loaded anew at each start. */
function standOn(name: string) {
  // The spies sit on the module as loaded at this moment, so standOn has to be called again after
  // each reopen.
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: '', name } as never);
}

test('a ride that ended while the app was closed has its summary once, over an idle map', async () => {
  const id = await ride();
  endElsewhere(id);

  const seen = [];
  // Three starts of the app: over Payment the summary waits, over the map it comes, and at the
  // next start it is not repeated.
  for (const name of ['Payment', 'Map', 'Map']) {
    await app.reopen();
    standOn(name);
    await look(4000);
    seen.push(endedId());
  }
  expect(seen).toEqual([null, id, null]);
});

test.each([
  ['whose record was lost once', () => ({ status: 500, body: '' })],
  ['whose record came late', (id: number) => ({ body: { id, state: 'ACTIVE' } })],
  ['that the support has cancelled', (id: number) => ({ body: { id, state: 'CANCELLED' } })],
])('a ride %s has its summary, too', async (_, answer) => {
  const id = await ride();
  endElsewhere(id);
  await app.reopen();
  standOn('Map');
  // Spoils the read of the ended ride's record. The long look leaves time to ask again after a
  // failure or a record that still says ACTIVE.
  app.world.answers.arrange({ method: 'GET', path: `/rentals/${id}`, ...answer(id) });
  await look(25_000);
  expect(endedId()).toBe(id);
});

test.each([
  [
    'unlocked',
    '/rentals',
    () => createReservation({ vehicleId: vehicleId(), startRentalState: 'ACTIVE' }),
  ],
  ['picked up', '/bookings/1', () => pickUpVehicle({ bookingId: 1 })],
])('the summary of an older ride waits while a vehicle is being %s', async (_, path, start) => {
  const id = await ride();
  endElsewhere(id);
  standOn('Map');
  const refusal = { status: 409, body: { errorCode: 'X1', userMessage: 'Not now.' } };
  // The refusal comes after 8 seconds. At 5 seconds the start is still under way and holds the
  // summary back, even over the map; by 13 seconds it has failed and the way is free.
  app.world.answers.arrange({ method: 'POST', path, delay: 8000, ...refusal });
  app.store.dispatch(start());
  await look(5000);
  expect(endedId()).not.toBe(id);
  await pass(8000);
  dismissAlerts();
  expect(endedId()).toBe(id);
});

test('after a refused "Stop Rental" a later end by the support waits for the map', async () => {
  const id = await ride();
  standOn('Payment');
  const refusal = { status: 409, body: { errorCode: 'X1', userMessage: 'Not here.' } };
  app.world.answers.arrange({ path: `/rentals/${id}/operation`, ...refusal });
  app.store.dispatch(rentalOperation({ rentalId: id, state: 'END' }));
  await pass(4000);
  dismissAlerts();
  // The rider's own attempt was refused, so this end must count as unseen. Otherwise the summary
  // would open over Payment.
  endElsewhere(id);
  await look(4000);
  expect(endedId()).not.toBe(id);
  standOn('Map');
  await look(4000);
  expect(endedId()).toBe(id);
});

test('beside another ride a summary waits for the map: its camera may be about to end that one', async () => {
  // The awaits run in order, so id is the older ride.
  const [id, other] = [await ride(), await ride()];
  standOn('TakePhoto');
  app.store.dispatch(rentalOperation({ rentalId: id, state: 'END' }));
  await pass(4000);
  expect(endedId()).not.toBe(id);
  // The ended ride leaves the list at once; just its summary waits.
  expect(app.store.getState().map.allRentals.map((each) => each.id)).toEqual([other]);
  standOn('Map');
  await look(4000);
  expect(endedId()).toBe(id);
  endElsewhere(other);
  await look(4000);
});

test('a ride that ended elsewhere is not asked for at each list while the other one runs', async () => {
  const [id, other] = [await ride(), await ride()];
  standOn('Map');
  endElsewhere(id);
  const asked = () => app.world.record.list({ method: 'GET', path: `/rentals/${id}` }).length;
  await look(4000);
  // The first look after the end may ask for the record. Clearing here makes the check cover the
  // second look alone.
  app.world.record.clear();
  await look(4000);
  expect(asked()).toBe(0);
  endElsewhere(other);
  await look(4000);
  expect(asked()).toBeGreaterThan(0);
});

test('a ride that was seen to end does not come back with a list that lags behind', async () => {
  const id = await ride();
  standOn('Map');
  // Read before the end, so this list still has the ride as ACTIVE. Served afterwards, it must not
  // bring the ride back.
  const late = app.world.use(createRentals).of(app.rider, ['ACTIVE']);
  const body = late.map((rental) => ({ id: rental.id, state: 'ACTIVE', vehicle: { id: 1 } }));
  app.store.dispatch(rentalOperation({ rentalId: id, state: 'END' }));
  app.world.answers.arrange({ method: 'GET', path: '/rentals', body });
  await pass(4000);
  expect(endedId()).toBe(id);
  expect(app.store.getState().map.allRentals).toEqual([]);
});
