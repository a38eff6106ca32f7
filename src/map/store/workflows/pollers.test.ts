/*
 * Tests the pollers and the walking route in a running app with a simulated backend. countPolls
 * sets the region, empties the record of requests, starts a poller and counts what was asked for
 * within 35 s. The tests change the tenant's settings, the app's state or the backend's answers
 * beforehand, and then compare the number of requests or the contents of the store.
 */
import { getAppSettingsByKeySuccess } from '@/core/store/actions';
import { setAppState } from '@/signin/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import * as actions from '../actions';

const app = setUpApp();
const PLACE = { latitude: 48.2067, longitude: 16.3701 };

const set = (key: string, value: object) =>
  app.store.dispatch(getAppSettingsByKeySuccess([{ key, value }]));

/** How many matching requests there are in the 35 s after the poller's start. */
async function countPolls(start: { type: string }, filter: object) {
  // Both pollers need a place: getAllVehicles$ stops at a radius of 0, and the points are skipped
  // without coordinates.
  app.store.dispatch(actions.setRegionInfo({ ...PLACE, rad: 0.1 }));
  // Emptied just before the start, so that earlier requests are not counted.
  app.world.record.clear();
  app.store.dispatch(start);
  await pass(35_000);
  return app.world.record.list(filter).length;
}

// The first poll comes at once: 15 s gives polls at 0, 15 and 30 s, and 10 s adds up to four. 9999
// is below the shortest interval, so 30 s applies and leaves those at 0 and 30 s. The text '15000'
// is compared as a number and behaves like one.
test.each([
  [15_000, 3],
  [10_000, 4],
  [9999, 2],
  ['15000', 3],
])('with an interval of %j the vehicles are polled %i times', async (interval, times) => {
  set('rental', { fetchVehiclesTimeIntervalMilliseconds: interval });
  expect(await countPolls(actions.scheduleGetVehicle(), { path: '/vehicles' })).toBe(times);
});

// With 20 s there are polls at 0 and 20 s. An interval of 0 is replaced by 10 s, which gives four.
test.each([
  [20_000, 2],
  [0, 4],
])('with an interval of %j the points of interest are polled %i times', async (interval, times) => {
  set('poi', { fetchIntervalMs: interval });
  expect(await countPolls(actions.getPointsOfInterest(), { path: '/pois' })).toBe(times);
});

test('the poll of the vehicles rests while the app is in the background', async () => {
  app.store.dispatch(setAppState('background'));
  expect(await countPolls(actions.scheduleGetVehicle(), { path: '/vehicles' })).toBe(0);
  // The poller is not started again: the one that rested has to go on by itself.
  app.store.dispatch(setAppState('active'));
  await pass(35_000);
  expect(app.world.record.list({ path: '/vehicles' })).not.toEqual([]);
});

test('vehicles reach the map even if each answer takes longer than the interval between polls', async () => {
  set('rental', { fetchVehiclesTimeIntervalMilliseconds: 10_000 });
  // Emptied first, so that vehicles found at the end must have come from these polls.
  app.store.dispatch(actions.getAllVehiclesSuccess([]));
  app.world.answers.arrange({ path: '/vehicles', delay: 12_000, times: 0 });
  expect(await countPolls(actions.scheduleGetVehicle(), { path: '/vehicles' })).toBe(2);
  expect(app.store.getState().map.getAllVehicles.vehicles).not.toEqual([]);
});

test.each([
  ['a refusal is no alert', { status: 404, body: { errorCode: 'X1', userMessage: 'No' } }],
  ['a silent answer holds up no poll', { hang: true }],
])(
  'categories and branches that the start could not load come with the next vehicles; %s',
  async (_, fault) => {
    const { answers } = app.world;
    const loaded = () => {
      const { branch, vehiclesCategories, availableFilterCategories } = app.store.getState().map;
      return [branch, vehiclesCategories.categories, availableFilterCategories];
    };
    // Lets the requests of the sign-in end.
    await pass(3000);
    const before = loaded();
    set('rental', { fetchVehiclesTimeIntervalMilliseconds: 10_000 });
    // Empty lists are what makes a round ask for branches and categories again. The filter's
    // categories follow from getVehiclesCategories$, which loads them after its own list.
    app.store.dispatch(actions.getBranchSuccess([]));
    app.store.dispatch(actions.getVehiclesCategoriesSuccess([]));
    app.store.dispatch(actions.availableFilterCategories({ vehicleCategories: [] }));
    for (const path of ['/branches', '/vehicles/categories']) answers.arrange({ path, ...fault });
    // All four rounds, at 0, 10, 20 and 30 s, must take place even while a request hangs.
    expect(await countPolls(actions.scheduleGetVehicle(), { path: '/vehicles' })).toBe(4);
    expect(loaded()).toEqual(before);
    expect(dismissAlerts()).toEqual([]);
  },
);

test('the walking route is asked for again after a failure', async () => {
  const ask = async () => {
    const { latitude, longitude } = PLACE;
    app.store.dispatch(
      actions.getDirection({
        startLat: latitude,
        startLng: longitude,
        endLat: latitude + 0.002,
        endLng: longitude,
        profile: 'foot',
      }),
    );
    await pass(3000);
    return app.store.getState().map.getDirection;
  };
  app.world.answers.arrange({ path: '/api/1/route', status: 503 });
  expect(await ask()).toMatchObject({ inProgress: false, showDirection: false });
  expect(dismissAlerts()).toEqual([]);
  // The second call sends the same ends as the failed one, so a failure must not keep an equal
  // request from being sent.
  expect((await ask()).direction?.paths?.[0]?.points).toEqual(expect.any(String));
});
