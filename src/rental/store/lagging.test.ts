/*
 * Checks that the app copes with answers that still describe the time before a write. The tests
 * set a delay of 5400 ms in the sandbox, act within it, and compare what the sandbox holds with
 * what the store shows and which alerts came up. The waits are therefore part of the cases:
 * shorter than the delay to act on old lists, longer to let them catch up.
 */
import * as map from '@/map/store/actions';
import { selectRequirementsOf } from '@/map/store/selectors';
import { editCustomer, getCustomer } from '@/signin/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import { selectShownBalance } from '@/wallet/store/selectors';
import { createCity } from '../../../sandbox/city/city';
import { createRadars } from '../../../sandbox/map/radars';
import { createAccounts } from '../../../sandbox/wallet/accounts';
import {
  begin,
  held,
  isBusy,
  RESERVE,
  rentals,
  rider,
  sandbox,
  setUpRide,
  store,
  VEHICLE,
} from './ride.fixture';

/* Lists tell for about 5 s what was before a write. */

setUpRide();

/**
 * The rental is begun and given 3 s before the delay is set, so the case starts from a settled
 * state.
 */
async function beginLagging(...phases: Parameters<typeof begin>) {
  const id = await begin(...phases);
  await pass(3000);
  sandbox.world.answers.lag(5400);
  return id;
}

test('a scan that has worked is not told as failed', async () => {
  await beginLagging();
  const code = sandbox.world.use(createCity).vehicles.find(VEHICLE)?.code;
  // The backend creates the rental but its answer is lost, so the app has to find out by itself
  // that the scan worked.
  const lost = { method: 'POST', path: '/rentals', drop: true, afterEffect: true };
  sandbox.world.answers.arrange(lost);
  store.dispatch(map.createReservation({ vehicleCode: code, startRentalState: 'ACTIVE' }));
  // Longer than the 5.4 s delay, so the lists have had time to show the new ride.
  await pass(9000);
  expect([held().length, dismissAlerts()]).toEqual([1, []]);
});

/** Its sheet is open, and the map searches around it. */
function lookAtVehicle() {
  const vehicle = sandbox.world.use(createCity).vehicles.find(VEHICLE);
  const [longitude = 0, latitude = 0] = vehicle?.position?.coordinates ?? [];
  store.dispatch(map.setRegionInfo({ latitude, longitude, rad: 1 }));
  store.dispatch(map.selectSharingVehicle(vehicle ?? {}));
}

test('a vehicle whose ride is just beginning is not told as taken by somebody else', async () => {
  await beginLagging();
  lookAtVehicle();
  await pass(1000);
  // The ride exists at once, but its answer comes after 4 s. The search one second after the press
  // thus falls between the two.
  const late = { method: 'POST', path: '/rentals', delay: 4000, afterEffect: true };
  sandbox.world.answers.arrange(late);
  store.dispatch(map.createReservation({ vehicleId: VEHICLE, startRentalState: 'ACTIVE' }));
  await pass(1000);
  store.dispatch(map.getAllVehicles({ forceFetch: true }));
  await pass(8000);
  expect([held().length, dismissAlerts()]).toEqual([1, []]);
});

test.each([false, true])(
  'nor is one that the rider has just given back (seen reserved: %s)',
  async (isSeen) => {
    await beginLagging();
    async function search() {
      store.dispatch(map.getAllVehicles({ forceFetch: true }));
      await pass(1000);
    }
    lookAtVehicle();
    await search();
    store.dispatch(map.createReservation(RESERVE));
    // Past the 5.4 s delay, so a search now can tell that the vehicle is reserved. With `isSeen`
    // false the app skips that search and meets the missing vehicle only after the cancellation.
    await pass(7000);
    if (isSeen) await search();
    store.dispatch(map.cancelReservation({ rentalId: held()[0]?.id ?? 0 }));
    // One second after the cancellation the search still gets the older answer, in which the
    // vehicle is taken.
    await pass(1000);
    await search();
    // Proves that the old list has really arrived; without this the test could pass without its
    // case having come up.
    expect(store.getState().map.getAllVehicles.vehicles).not.toContainEqual(
      expect.objectContaining({ id: VEHICLE }),
    );
    expect([dismissAlerts(), store.getState().map.selectedSharingVehicle.id]).toEqual([
      [],
      VEHICLE,
    ]);
  },
);

test('a busy backend has done nothing: whoever hears so can press again at once', async () => {
  await beginLagging();
  sandbox.world.answers.arrange({ method: 'POST', path: '/rentals', status: 503, body: '' });
  store.dispatch(map.createReservation(RESERVE));
  // Shorter than the delay, so the app may not wait for the lists to catch up before it frees the
  // button.
  await pass(3000);
  expect([isBusy(store.getState()), dismissAlerts().length]).toEqual([false, 1]);
});

test('a reservation that was cancelled is not taken for the next one, whose refusal the rider hears', async () => {
  const rentalId = await beginLagging('reserve');
  store.dispatch(map.cancelReservation({ rentalId }));
  // The old lists would show the cancelled reservation until 5.4 s after the cancellation. The new
  // attempt begins at 2 s and is judged at 5 s, still within that time.
  await pass(2000);
  // Makes the backend refuse the next reservation, so any reservation the app believes in would be
  // the cancelled one.
  rentals.setFreeMinutes(rider.id, 0);
  store.dispatch(map.createReservation(RESERVE));
  await pass(3000);
  expect([held(), dismissAlerts().length]).toEqual([[], 1]);
});

test('what the rider has settled is no longer asked for', async () => {
  await begin();
  const { branchId = 0, categoryId = 0 } =
    sandbox.world.use(createCity).vehicles.find(VEHICLE) ?? {};
  const ask = () => store.dispatch(map.getRentalRequirements(branchId, categoryId));
  const missing = () => selectRequirementsOf(store.getState(), { branchId, categoryId });
  // Changed in the sandbox behind the app's back, hence the forced reload of the customer below.
  rider.customer.lastName = '';
  store.dispatch(getCustomer({ forceReload: true }));
  ask();
  await pass(8000);
  expect(missing()).toHaveLength(1);
  // Set only now, so that the missing name above was found from current answers.
  sandbox.world.answers.lag(5400);
  store.dispatch(editCustomer({ lastName: 'Miller' }));
  // At 2 s the requirements can still be answered from before the edit, so the next request must
  // not bring the settled point back for good.
  await pass(2000);
  // As the map does when the rider comes back to it.
  ask();
  await pass(7000);
  expect(missing()).toEqual([]);
});

test('a radar shows once it is set, and no longer than it watches', async () => {
  await beginLagging();
  // The pair of what the store shows and what the sandbox knows; both must change together.
  const shownAndTrue = () => [
    store.getState().map.getActiveRadar.radar.length,
    Boolean(sandbox.world.use(createRadars).of(rider)),
  ];
  store.dispatch(map.getActiveRadar());
  await pass(1000);
  const position = { type: 'Point', coordinates: [16.37, 48.2] } as const;
  const startTime = new Date().toISOString();
  store.dispatch(map.postRadarData({ startTime, position, radius: 350 }));
  // On a slow line: the next look must not take this old list for its own.
  const slow = { method: 'GET', path: '/radars', delay: 6500, afterEffect: true };
  // The list is made up when the request comes in but arrives 6.5 s later, by which time it is out
  // of date.
  sandbox.world.answers.arrange(slow);
  await pass(1000);
  store.dispatch(map.getActiveRadar());
  await pass(9000);
  expect(shownAndTrue()).toEqual([1, true]);
  // Reserving a vehicle ends the radar, so it has to vanish from the store as well as from the
  // sandbox.
  store.dispatch(map.createReservation({ vehicleId: VEHICLE, startRentalState: 'RESERVATION' }));
  await pass(9000);
  expect(shownAndTrue()).toEqual([0, false]);
});

test('credit that has paid a ride is no longer in the balance', async () => {
  const rentalId = await beginLagging('reserve', 'START');
  const shown = () => selectShownBalance(store.getState())?.value;
  const before = shown();
  // Ten minutes of riding, so that the ride costs something and the balance has to fall.
  sandbox.world.clock.advance(600_000);
  store.dispatch(map.rentalOperation({ rentalId, state: 'END' }));
  await pass(15_000);
  expect(shown()).toBeLessThan(before ?? 0);
  // The sandbox counts in cents and the store in whole units, hence the division. A lower balance
  // alone would not show that the right amount was taken off.
  expect(shown()).toBe(sandbox.world.use(createAccounts).shownInCents(rider) / 100);
  dismissAlerts();
});
