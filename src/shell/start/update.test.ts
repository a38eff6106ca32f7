/*
 * Checks when a demanded app update may block the screen: at once for a rider without a vehicle,
 * otherwise after the ride or reservation has ended. The tests change the minimum version and the
 * rentals in the sandbox, reopen the app or fetch the settings again, let time pass, and then
 * compare the store with the alert on the page. App and sandbox are shared, so a ride or setting
 * left behind would reach the next test.
 */
import { createReservation, getActiveRental } from '@/map/store/actions';
import { getAppSettingsByKey, isSignedIn } from '@/signin/store/actions';
import { pass, setUpApp } from '@/testing/app';
import { createRentals } from '../../../sandbox/rentals/rentals';
import { KICK_SCOOTER, plainVehicle } from '../../../sandbox/wallet/wallet.fixture';

const app = setUpApp();

const rentals = () => app.world.use(createRentals);
const take = (startRentalState: 'ACTIVE' | 'RESERVATION') =>
  rentals().create(app.rider, {
    vehicleId: plainVehicle(app.world, KICK_SCOOTER).id,
    startRentalState,
  }).id;
// Alerts are drawn into the page, and one left from an earlier test would be found by `hasAlert`.
beforeEach(() => document.body.replaceChildren());
afterEach(() => app.world.settings.reset());
const hasAlert = () => document.body.textContent?.includes('Update');

test.each([
  ['ride', 'ACTIVE', (id: number) => rentals().operate(app.rider, id, { operationType: 'END' })],
  ['reservation', 'RESERVATION', (id: number) => rentals().cancel(app.rider, id)],
] as const)(
  'a demanded update waits for the end of a %s, at a start and after it',
  async (_, state, end) => {
    // The vehicle is taken on the server before the app reopens, so the app has to find out about
    // it while the demand is being decided.
    const id = take(state);
    app.world.settings.requireVersion('99.0.0');
    await app.reopen();
    app.store.dispatch(isSignedIn());
    await pass(10_000);
    // The start runs through as if there were no demand, because the flag stays false while a
    // vehicle is held.
    expect(app.store.getState().auth).toMatchObject({ appLoaded: true, updateAppVersion: false });
    expect([app.store.getState().map.rental?.id, hasAlert()]).toEqual([id, false]);

    end(id);
    // The end happened on the server alone. Loading the rentals again tells the app, and that
    // releases the waiting demand.
    app.store.dispatch(getActiveRental());
    await pass(3000);
    expect([app.store.getState().auth.updateAppVersion, hasAlert()]).toEqual([true, true]);
  },
);

test('a demanded update does not cover a ride that is just starting', async () => {
  await app.reopen();
  app.store.dispatch(isSignedIn());
  await pass(10_000);
  // The ride takes 8 seconds to be created and the settings arrive meanwhile, when there is no
  // rental in the list yet. The demand has to wait for the creation as well.
  app.world.answers.arrange({ path: '/rentals', method: 'POST', delay: 8000 });
  const { id: vehicleId } = plainVehicle(app.world, KICK_SCOOTER);
  app.store.dispatch(createReservation({ vehicleId, startRentalState: 'ACTIVE' }));
  app.world.settings.requireVersion('99.0.0');
  app.store.dispatch(getAppSettingsByKey());
  await pass(15_000);
  const { rental } = app.store.getState().map;
  expect([rental?.state, hasAlert()]).toEqual(['ACTIVE', false]);
  // Frees the rider for the tests that follow.
  rentals().operate(app.rider, rental?.id ?? 0, { operationType: 'END' });
});

test('if the rentals can’t be loaded at first, the start goes on and demands the update later', async () => {
  app.world.settings.requireVersion('99.0.0');
  // While these loads fail, the list of rentals is unknown, which counts as possibly holding a
  // vehicle. The demand therefore waits, and comes once a later load shows that there is none.
  app.world.answers.arrange({ path: '/rentals', method: 'GET', status: 500, times: 2 });
  await app.reopen();
  await pass(2000);
  expect([app.store.getState().auth.appLoaded, hasAlert()]).toEqual([true, true]);
});

test('a demanded update shows at once, even if the texts load slowly', async () => {
  await app.reopen();
  app.world.settings.requireVersion('99.0.0');
  app.world.answers.arrange({ path: '/resources/messages', delay: 60_000, times: 0 });
  // With nothing stored and the answer 60 seconds away, an alert within 4 seconds has to use texts
  // that the app already holds.
  localStorage.clear();
  app.store.dispatch(getAppSettingsByKey());
  await pass(4000);
  expect(hasAlert()).toBe(true);
});
