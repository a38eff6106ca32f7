import { CUSTOM_LOCATION, LOCALE_TS, STATION_BASED } from '@/core/constants';
import { Colors } from '@/core/palette';
import * as map from '@/map/store/actions';
import { selectCategories, selectChosenMode } from '@/map/store/selectors';
import { selectIsPayerUnknown } from '@/profile/business/store/selectors';
import { getCustomer, isSignedIn, logoutUser } from '@/signin/store/actions';
import { selectClosestBranch, selectCustomer } from '@/signin/store/selectors';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import type { ArrangedAnswer } from '../../../sandbox/server/answers';

const app = setUpApp();

const ONCE = [
  '/settings',
  '/resources/messages',
  '/branches',
  '/branches/resolve',
  '/promotions',
  '/vehicles/categories',
  '/customers',
];

/** The next launch, with the stored token; the texts on the device have run out. */
async function launchWhereAll(fault: Partial<ArrangedAnswer>) {
  // What the sign-in still asks for is answered.
  await pass(3000);
  localStorage.removeItem(LOCALE_TS);
  for (const path of ['/*', '/*/*']) {
    app.world.answers.arrange({ service: 'core', path, ...fault, times: 0 });
  }
  const store = (require('../store') as typeof import('../store')).configureStore();
  await pass(1000);
  store.dispatch(isSignedIn({ firstOpen: true }));
  return store;
}

test('a return to the app leaves a rider who is setting their own pin at it', async () => {
  app.store.dispatch(map.setModeApp(CUSTOM_LOCATION));
  app.store.dispatch(isSignedIn());
  await pass(10_000);
  expect(selectChosenMode(app.store.getState())).toBe(CUSTOM_LOCATION);
});

test('requests that each take all their time do not add up before the first screen', async () => {
  const store = await launchWhereAll({ hang: true });
  await pass(27_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
  // Whatever still waits ends before the next test.
  app.world.answers.clear();
  await pass(30_000);
});

test.each(['/branches/resolve', '/vehicles', '/customers', '/balances'])(
  'one silent request, of %s, holds up nobody who wants to end a ride',
  async (path) => {
    app.world.answers.arrange({ path, hang: true });
    const store = (require('../store') as typeof import('../store')).configureStore();
    store.dispatch(isSignedIn({ firstOpen: true }));
    await pass(11_000);
    expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
    await pass(30_000);
  },
);

test('whoever comes back while the start still loads can rent: somebody asks who pays', async () => {
  const { answers } = app.world;
  answers.arrange({ path: '/settings', delay: 1 });
  answers.arrange({ path: '/settings', delay: 9000 });
  const store = (require('../store') as typeof import('../store')).configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(8000);
  expect(store.getState().auth.appLoaded).toBe(true);
  store.dispatch(isSignedIn());
  await pass(30_000);
  expect(selectIsPayerUnknown(store.getState())).toBe(false);
});

test('a rider whom the storage names too late is signed in when they come back, with their record', async () => {
  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  const silent = jest.spyOn(secureStorage, 'getItem').mockRejectedValue(new Error('No answer'));
  const store = (require('../store') as typeof import('../store')).configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(10_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: false });

  silent.mockRestore();
  store.dispatch(isSignedIn());
  await pass(10_000);
  const { isAuthorized, getCustomer: record } = store.getState().auth;
  expect([isAuthorized, record.isLoaded]).toEqual([true, true]);
});

test('settings that keep failing leave a rider at the stations who picks up their booking there', async () => {
  const { answers, record } = app.world;
  const store = await launchWhereAll({ drop: true });
  await pass(10_000);
  answers.clear();
  answers.arrange({ path: '/settings', drop: true, times: 0 });
  store.dispatch(map.setModeApp(STATION_BASED));
  record.clear();
  store.dispatch(map.scheduleGetVehicle());
  await pass(35_000);
  expect(record.list({ path: '/settings' })).not.toEqual([]);
  expect(selectChosenMode(store.getState())).toBe(STATION_BASED);
  dismissAlerts();
});

test.each([
  ['no answer', { drop: true }, true],
  ['an answer that is a fault', { status: 500, body: '' }, false],
])('%s for a list: asked for again with the next vehicles %s', async (_, fault, isAgain) => {
  const { answers, record } = app.world;
  const isAsked = async (time: number) => {
    record.clear();
    await pass(time);
    return record.list({ path: '/balances' }).length > 0;
  };
  await pass(3000);
  app.store.dispatch(map.scheduleGetVehicle());
  answers.arrange({ path: '/balances', ...fault });
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(3000);
  expect([await isAsked(35_000), await isAsked(100_000)]).toEqual([isAgain, false]);
  dismissAlerts();
});

test('settings that only the first try has missed still choose the mode of the map', async () => {
  const { answers, record, settings } = app.world;
  settings.set('booking', { booking: true, properties: { default: STATION_BASED } });
  await pass(3000);
  record.clear();
  answers.arrange({ path: '/settings', drop: true });
  const store = (require('../store') as typeof import('../store')).configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(10_000);
  expect(record.list({ path: '/settings' })).toHaveLength(2);
  expect(selectChosenMode(store.getState())).toBe(STATION_BASED);
  dismissAlerts();
});

test('what a start in a tunnel has missed comes with the next poll, and with no later one', async () => {
  const { world, rider } = app;
  const asked = () => ONCE.filter((path) => world.record.list({ path }).length > 0);
  world.settings.set('theme.colors.main', { primary: '#123456' });
  world.settings.set('booking', { booking: true, properties: { default: STATION_BASED } });
  const store = await launchWhereAll({ drop: true });
  await pass(10_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
  store.dispatch(map.scheduleGetVehicle());
  await pass(5000);
  expect(selectCategories(store.getState())).toEqual([]);

  world.answers.clear();
  world.record.clear();
  await pass(30_000);
  expect(asked()).toEqual(ONCE);
  const state = store.getState();
  expect(selectCategories(state)).not.toEqual([]);
  expect(selectChosenMode(state)).toBe(STATION_BASED);
  expect(selectClosestBranch(state)).toMatchObject({ id: expect.any(Number) });
  expect(selectCustomer(state).firstName).toBe(rider.customer.firstName);
  expect(Colors.colors.PRIMARY).toBe('#123456');

  world.record.clear();
  await pass(100_000);
  expect(asked()).toEqual([]);
  dismissAlerts();
});

test('signed out, a bad line brings no notice about a ride: no answer would take it away', async () => {
  const { store, world } = app;
  store.dispatch(logoutUser());
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(10_000);
  world.answers.arrange({ path: '/tutorials', drop: true });
  world.answers.arrange({ path: '/rentals', drop: true });
  store.dispatch(isSignedIn());
  store.dispatch(map.scheduleGetVehicle());
  await pass(35_000);
  const { isAuthorized, networkRequestError } = store.getState().auth;
  expect([isAuthorized, networkRequestError.error]).toEqual([false, false]);
  dismissAlerts();
});
