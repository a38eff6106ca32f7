/*
 * Checks what the app loads at a start and at a return, and how it catches up on requests that
 * failed. The tests arrange faults in the sandbox's answers, dispatch actions, let time go by with
 * `pass`, and then read the store or the record of requests. Some use the store of `app`; others
 * configure a new one, as a launch does. Requests and pauses can outlast the last check, so
 * several tests clear the arranged answers or wait longer at their end.
 */
import { getBookings } from '@/booking/store/actions';
import { CUSTOM_LOCATION, LOCALE_TS, STATION_BASED } from '@/core/constants';
import { Colors } from '@/core/palette';
import * as map from '@/map/store/actions';
import { selectCategories, selectChosenMode } from '@/map/store/selectors';
import { selectIsPayerUnknown } from '@/profile/business/store/selectors';
import { getCustomer, isSignedIn, logoutUser } from '@/signin/store/actions';
import { selectClosestBranch, selectCustomer, selectIsRoaming } from '@/signin/store/selectors';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import type { ArrangedAnswer } from '../../../sandbox/server/answers';

const app = setUpApp();

/**
 * What a start loads and what should not be asked for again once it has arrived. `asked` filters
 * this list, so the order in which the requests went out doesn't matter.
 */
const ONCE = [
  '/settings',
  '/resources/messages',
  '/branches',
  '/branches/resolve',
  '/promotions',
  '/vehicles/categories',
  '/customers',
];

/** Launches the app again, with the stored token but outdated texts, and with this fault in every answer. */
async function launchWhereAll(fault: Partial<ArrangedAnswer>) {
  // Lets the requests of the sign-in end.
  await pass(3000);
  // Without this time stamp the texts count as outdated, which brings `/resources/messages` into
  // the launch.
  localStorage.removeItem(LOCALE_TS);
  // One pattern for paths of one part, such as `/settings`, and one for paths of two, such as
  // `/branches/resolve`.
  for (const path of ['/*', '/*/*']) {
    // `times: 0` keeps the fault in place until `answers.clear()`. It stands after the spread, so
    // a given fault can't change it.
    app.world.answers.arrange({ service: 'core', path, ...fault, times: 0 });
  }
  const store = (require('../store') as typeof import('../store')).configureStore();
  await pass(1000);
  store.dispatch(isSignedIn({ firstOpen: true }));
  return store;
}

test('a return to the app does not interrupt a rider who is setting their own pin', async () => {
  app.store.dispatch(map.setModeApp(CUSTOM_LOCATION));
  // Without `firstOpen`, this is a return to the app and not a start.
  app.store.dispatch(isSignedIn());
  await pass(10_000);
  expect(selectChosenMode(app.store.getState())).toBe(CUSTOM_LOCATION);
});

test.each([
  ['', false],
  [{ branches: [], firstBranchHomeBillableBranch: false }, true],
])('where no branch is near (%j), the one that holds the credit stays', async (body, isRoaming) => {
  const known = selectClosestBranch(app.store.getState());
  app.world.answers.arrange({ path: '/branches/resolve', status: 200, body, times: 0 });
  app.store.dispatch(isSignedIn());
  await pass(10_000);
  // Makes sure that a branch was known before. If both were missing, the comparison below would
  // pass without showing anything.
  expect(known).toMatchObject({ id: expect.any(Number) });
  expect(selectClosestBranch(app.store.getState())).toEqual(known);
  expect(selectIsRoaming(app.store.getState())).toBe(isRoaming);
});

test('the first screen opens in time, even if no request is answered', async () => {
  const store = await launchWhereAll({ hang: true });
  // Counts from the start itself, because `launchWhereAll` dispatches it as its last step.
  await pass(27_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
  // Whatever still waits ends before the next test.
  app.world.answers.clear();
  await pass(30_000);
});

test.each(['/branches/resolve', '/vehicles', '/customers', '/balances'])(
  'the first screen opens sooner if only %s is not answered',
  async (path) => {
    // Without `times`, the fault meets only one request for this path; other requests are answered
    // as usual.
    app.world.answers.arrange({ path, hang: true });
    const store = (require('../store') as typeof import('../store')).configureStore();
    store.dispatch(isSignedIn({ firstOpen: true }));
    // One silent request may hold up the first screen for less time than the 27 seconds allowed
    // where nothing is answered.
    await pass(11_000);
    expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
    await pass(30_000);
  },
);

test('who pays is known even if the rider returns to the app while the start still loads', async () => {
  const { answers } = app.world;
  answers.arrange({ path: '/settings', delay: 1 });
  // Of two requests for the settings, one is answered at once and one after 9 seconds. The return
  // at 8 seconds therefore falls into a load that is still under way.
  answers.arrange({ path: '/settings', delay: 9000 });
  const store = (require('../store') as typeof import('../store')).configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(8000);
  expect(store.getState().auth.appLoaded).toBe(true);
  store.dispatch(isSignedIn());
  await pass(30_000);
  expect(selectIsPayerUnknown(store.getState())).toBe(false);
});

test('a rider whose token can’t be read at the start is signed in at the next return', async () => {
  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  // Stays in force until `mockRestore`, so the start can't read the token and opens the first
  // screen signed out.
  const silent = jest.spyOn(secureStorage, 'getItem').mockRejectedValue(new Error('No answer'));
  const store = (require('../store') as typeof import('../store')).configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(10_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: false });

  silent.mockRestore();
  // The token is still stored, so a plain return is enough to sign in and to load the rider's
  // record.
  store.dispatch(isSignedIn());
  await pass(10_000);
  const { isAuthorized, getCustomer: record } = store.getState().auth;
  expect([isAuthorized, record.isLoaded]).toEqual([true, true]);
});

test('while the settings keep failing, the map stays in the station mode', async () => {
  const { answers, record } = app.world;
  const store = await launchWhereAll({ drop: true });
  await pass(10_000);
  answers.clear();
  // Only the settings go on failing. The vehicles load again, and their list is what sets off a
  // reload.
  answers.arrange({ path: '/settings', drop: true, times: 0 });
  store.dispatch(map.setModeApp(STATION_BASED));
  record.clear();
  store.dispatch(map.scheduleGetVehicle());
  await pass(35_000);
  // Shows that the settings were really tried again. Without this, the mode could have stayed
  // merely because nothing was reloaded.
  expect(record.list({ path: '/settings' })).not.toEqual([]);
  expect(selectChosenMode(store.getState())).toBe(STATION_BASED);
  dismissAlerts();
});

test.each([
  ['no answer', { drop: true }, true],
  ['an outage', { status: 503, body: '' }, true],
  ['a gateway that gave up', { status: 504, body: '' }, true],
  ['an error', { status: 500, body: '' }, false],
])('%s for the balances: they load again with the next vehicles: %s', async (_, fault, isAgain) => {
  const { answers, record } = app.world;
  // Clears the record first, so each call sees only the requests of its own stretch of time.
  const isAsked = async (time: number) => {
    record.clear();
    await pass(time);
    return record.list({ path: '/balances' }).length > 0;
  };
  await pass(3000);
  app.store.dispatch(map.scheduleGetVehicle());
  answers.arrange({ path: '/balances', ...fault });
  // Loading the customer anew also asks for the balances, and that request meets the fault.
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(3000);
  // The two stretches follow each other. After an outage the first 35 seconds must bring the
  // reload, and the next 100 none, since the fault has met only one request. A status of 500 is
  // not taken for an outage, so it leads to no reload at all.
  expect([await isAsked(35_000), await isAsked(100_000)]).toEqual([isAgain, false]);
  dismissAlerts();
});

// Where nothing is heard, the longest pause is one minute, so each minute has a reload. Where the
// service answers 503, the pause grows from 1 to 2 to 4 minutes, which puts the reloads into
// minutes 1, 2, 4 and 8.
test.each([
  ['is not heard on a thin line, each minute', { drop: true }, [1, 1, 1, 1, 1, 1, 1, 1]],
  ['is down, less and less often', { status: 503, body: '' }, [1, 1, 0, 1, 0, 0, 0, 1]],
])('everything is loaded again while one service %s', async (_, fault, expected) => {
  const { answers, record } = app.world;
  await pass(3000);
  answers.arrange({ path: '/balances', ...fault, times: 0 });
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(3000);
  app.store.dispatch(map.scheduleGetVehicle());
  const loads: number[] = [];
  for (const _minute of expected) {
    record.clear();
    await pass(60_000);
    // The tutorials don't fail here and are asked for once in each reload, so counting them counts
    // the reloads.
    loads.push(record.list({ path: '/tutorials' }).length);
  }
  expect(loads).toEqual(expected);
  // What gets lost during a long pause comes within a minute all the same.
  record.clear();
  // Lost answers have their own `reloadAfter$`, with its own channel and a pause of at most a
  // minute. The long pause after a 503 doesn't hold it up.
  answers.arrange({ path: '/customers', drop: true });
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(60_000);
  expect(record.list({ path: '/tutorials' })).not.toEqual([]);
  // Without a navigator, the rider's lists count as open: they stay as they are, unless they have failed.
  expect(record.list({ path: '/bookings/' })).toEqual([]);
  answers.arrange({ path: '/bookings/', drop: true });
  app.store.dispatch(getBookings());
  await pass(120_000);
  // One is the lost request and the other comes with the next reload. After that the list has no
  // errors, so later reloads leave it alone.
  expect(record.list({ path: '/bookings/' })).toHaveLength(2);
  // Lets the last pause end before the next test.
  answers.clear();
  // Ten minutes is the longest pause that `reloadAfter$` can reach.
  await pass(600_000);
  dismissAlerts();
});

test('settings that load only at the second try still decide the map’s mode', async () => {
  const { answers, record, settings } = app.world;
  // The station mode differs from free floating, the mode from which `chooseMissedMode$` switches
  // once the settings arrive.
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

test('what a start in a tunnel could not load comes with the next poll, and only once', async () => {
  const { world, rider } = app;
  const asked = () => ONCE.filter((path) => world.record.list({ path }).length > 0);
  // The colour and the default mode show later whether the settings were not only requested but
  // also applied.
  world.settings.set('theme.colors.main', { primary: '#123456' });
  world.settings.set('booking', { booking: true, properties: { default: STATION_BASED } });
  const store = await launchWhereAll({ drop: true });
  await pass(10_000);
  expect(store.getState().auth).toMatchObject({ appLoaded: true, isAuthorized: true });
  // The polling goes on while its requests fail, and its first list after the faults are cleared
  // sets off the reload.
  store.dispatch(map.scheduleGetVehicle());
  await pass(5000);
  // Confirms that the launch got no categories, so those found later came with the poll.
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
  // Long enough for more polls and for the pause of a minute to end. A reload that repeated itself
  // would show up here.
  await pass(100_000);
  expect(asked()).toEqual([]);
  dismissAlerts();
});

test('while signed out, lost requests show no notice about a ride', async () => {
  const { store, world } = app;
  store.dispatch(logoutUser());
  store.dispatch(isSignedIn({ firstOpen: true }));
  await pass(10_000);
  world.answers.arrange({ path: '/tutorials', drop: true });
  // The lost tutorials set off a reload, but `reloadAfter$` asks for the active rental only if a
  // rider is signed in. A request for it would meet this fault and could raise the notice.
  world.answers.arrange({ path: '/rentals', drop: true });
  store.dispatch(isSignedIn());
  store.dispatch(map.scheduleGetVehicle());
  await pass(35_000);
  const { isAuthorized, networkRequestError } = store.getState().auth;
  expect([isAuthorized, networkRequestError.error]).toEqual([false, false]);
  dismissAlerts();
});
