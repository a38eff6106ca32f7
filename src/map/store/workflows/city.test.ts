/*
 * Runs the app's real store against a sandbox backend to test how vehicles, branches and
 * categories load, and how a request to delete the account ends. One sandbox serves all tests,
 * while each store is built anew. A test arranges an answer, dispatches an action, then waits on
 * the sandbox's record of requests or on the state before it checks the result.
 */
import type { RootState } from '@/core/store/state';
import { startBackend, untilState } from '@/testing/backend';
import type { ArrangedAnswer } from '../../../../sandbox/server/answers';
import type { Sandbox } from '../../../../sandbox/start';
import { isCovered } from './vehicles';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startBackend();
});
afterAll(() => sandbox.close());
// The sandbox outlives each test, so arranged answers and recorded requests would otherwise reach
// the next one.
beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation();
  sandbox.world.answers.clear();
  sandbox.world.record.clear();
  localStorage.clear();
});

const center = { latitude: 48.2062, longitude: 16.3691 };

/** The app's store, started and signed out; no map has opened yet. */
async function start() {
  // Gives each test fresh modules, and with them fresh module-level state. The store and actions
  // are therefore required after this line; a value import at the top would come from an older set
  // of modules.
  jest.resetModules();
  const { configureStore } = require('@/shell/store') as typeof import('@/shell/store');
  const actions = require('../actions') as typeof import('../actions');
  const { isSignedIn } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  const store = configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  await untilState(store, ({ auth }) => auth.appLoaded && !auth.isInitialIsSignedInProgress);
  /** Acts as the map does when it has come to rest there. */
  const rest = (region: { latitude?: number; longitude?: number; rad: number }) => {
    store.dispatch(actions.setRegionInfo({ ...center, ...region }));
    store.dispatch(actions.getAllVehicles());
  };
  // Waits on the map slice alone; conditions on other slices need `untilState`.
  const until = (holds: (state: RootState['map']) => boolean) =>
    untilState(store, ({ map }) => holds(map));
  return { store, actions, rest, until };
}

/**
 * The vehicles are an empty record until the first answer, so the array check tells an empty list
 * from no answer yet.
 */
const isFilled = ({ getAllVehicles }: RootState['map']) =>
  !getAllVehicles.inProgress && Array.isArray(getAllVehicles.vehicles);

test('the start loads the vehicles where the map will open; from then on the map says where', async () => {
  const { store, until } = await start();
  // No region has been set so far, so these vehicles come from the start itself.
  expect(isFilled(store.getState().map)).toBe(true);
  const { setRegionInfo } = require('../actions') as typeof import('../actions');
  const { isSignedIn } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  store.dispatch(setRegionInfo({ ...center, rad: 3 }));
  store.dispatch(isSignedIn());
  // The searched circle has twice the radius in view: 3 becomes 6.
  await until(({ lastLoadedCircleArea }) => lastLoadedCircleArea.rad === 6);
});

test.each([false, true])(
  'vehicles load even if the map is moved a little during the search (forced: %s)',
  async (forceFetch) => {
    const { store, actions, rest, until } = await start();
    const region = { ...center, rad: forceFetch ? 0.1 : 3 };
    store.dispatch(actions.setRegionInfo(region));
    // Without an answer, the first search is still running when the map moves.
    sandbox.world.answers.arrange({ path: '/vehicles', hang: true });
    // Noted before the dispatch, so that the wait below skips the requests of the start; 0 stands
    // in for an empty record.
    const { id } = sandbox.world.record.list().at(-1) ?? { id: 0 };
    store.dispatch(actions.getAllVehicles({ forceFetch }));
    const cut = await sandbox.world.record.until({ path: '/vehicles', after: id });
    // About 11 metres to the north, far less than either radius.
    rest({ ...region, latitude: center.latitude + 0.0001 });
    // Waiting for a request after the hanging one proves that the move led to a new search, not
    // merely that the first was dropped.
    await sandbox.world.record.until({ path: '/vehicles', after: cut.id });
    await until(isFilled);
  },
);

// A view of 0.5 miles fits into the searched circle of 1 mile as long as its centre moves by no
// more than 0.5. The pans are about 0.31 and 0.93 miles, so only the first stays inside; a view of
// 3 miles is larger than the circle itself.
test.each([
  ['the same place', { rad: 0.5 }, true],
  ['a pan of 500 m', { latitude: center.latitude + 0.0045, rad: 0.5 }, true],
  ['a pan of 1.5 km', { latitude: center.latitude + 0.0135, rad: 0.5 }, false],
  ['a view from farther away', { rad: 3 }, false],
])('after a search with 0.5 miles in view: %s', (_, next, covered) => {
  expect(isCovered({ ...center, rad: 1 }, { ...center, ...next })).toBe(covered);
});

test('an answer that brings nothing new changes nothing', async () => {
  const { store, actions, until } = await start();
  const ask = async () => {
    store.dispatch(actions.getBranch());
    store.dispatch(actions.getVehiclesCategories());
    await until((map) => !map.inProgress && !map.vehiclesCategories.inProgress);
    const { branch, vehiclesCategories } = store.getState().map;
    return [branch, vehiclesCategories.categories];
  };
  const [branches, categories] = await ask();
  const [sameBranches, sameCategories] = await ask();
  // Rules out that the comparisons below pass on lists that were never filled.
  expect(branches).not.toHaveLength(0);
  // Compares identity, not content: an equal answer must leave the old object in place, or
  // selectors and screens would recompute for nothing.
  expect(sameBranches).toBe(branches);
  expect(sameCategories).toBe(categories);
});

/**
 * The deletion test below picks the first and the last entry by index, so the order matters.
 */
const faults: [string, Partial<ArrangedAnswer>][] = [
  ['refused', { status: 500, body: { errorCode: 'X1' } }],
  ['garbled', { garbled: true }],
  ['empty', { status: 200, body: '' }],
  ['lost', { drop: true }],
];

test.each(faults)('a %s answer ends the progress and keeps the vehicles', async (_, fault) => {
  const { store, actions, until } = await start();
  const held = store.getState().map.getAllVehicles.vehicles;
  sandbox.world.answers.arrange({ path: '/vehicles', ...fault });
  store.dispatch(actions.getAllVehicles({ forceFetch: true }));
  // Checked right after the dispatch: if progress had not begun, the wait below would end at once
  // and prove nothing.
  expect(store.getState().map.getAllVehicles.inProgress).toBe(true);
  await until(({ getAllVehicles }) => !getAllVehicles.inProgress);
  expect(store.getState().map.getAllVehicles.vehicles).toBe(held);
});

// An empty body with status 200 confirms a deletion, whereas the same answer to a search for
// vehicles counts as a fault above.
test.each([
  ['refused', faults[0]?.[1], false],
  ['lost', faults[3]?.[1], false],
  ['taken', { status: 200, body: '' }, true],
])('a request to delete the account that is %s', async (_, answer, isConfirmed) => {
  const { store, actions, until } = await start();
  sandbox.world.answers.arrange({ path: '/customers/request-deletion', ...answer });
  store.dispatch(actions.requestDeletion());
  // The wait holds for all three cases, as `errors` is filled even when the request is taken; only
  // the dialog's flag tells them apart.
  await until(({ errors }) => errors !== '');
  expect(store.getState().map.deleteAccountDialog).toBe(isConfirmed);
});
