/*
 * Launches the app's store against a sandbox backend and checks that the start gets to the first
 * screen, or stays on the splash screen when an update is demanded. A launch loads the modules
 * afresh and dispatches the same action as the splash screen; the tests then wait for a state and
 * read the sandbox's record of requests. What survives a launch is the browser storage and the
 * sandbox, so two launches within one test act like the same installed app opened twice. Changed
 * settings live in the sandbox as well, so tests that alter them reset them at the end.
 */
import { settingsDefaults } from '@/core/settings/defaults';
import { settingsKeys } from '@/core/settings/keys';
import { selectClosestBranchId, selectRoaming } from '@/signin/store/selectors';
import { startBackend, untilState } from '@/testing/backend';
import { getPackages } from '@/wallet/store/actions';
import type { ArrangedAnswer } from '../../../sandbox/server/answers';
import type { Sandbox } from '../../../sandbox/start';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startBackend();
});
afterAll(() => sandbox.close());
beforeEach(() => {
  // Makes the first launch of a test that of a new installation, with no tenant known.
  localStorage.clear();
  sandbox.world.record.clear();
  jest.spyOn(console, 'log').mockImplementation();
});

/** Starts the app's store afresh, as a launch does, and dispatches what the splash screen does. */
function launch() {
  // Drops module-level state along with the store; the modules must therefore be required after
  // this line.
  jest.resetModules();
  const { configureStore } = require('../store') as typeof import('../store');
  const { isSignedIn } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  const store = configureStore();
  store.dispatch(isSignedIn({ firstOpen: true }));
  return store;
}

const paths = () => sandbox.world.record.list().map(({ service, path }) => `${service} ${path}`);

test('the first launch looks the tenant up, the second one knows it', async () => {
  await untilState(launch(), ({ auth }) => auth.appLoaded);
  // The first four requests have a fixed order, as each group of later ones needs the tenant and
  // its settings. What follows runs side by side and isn't compared.
  expect(paths().slice(0, 4)).toEqual([
    'directory /api/tenant',
    'auth /',
    'core /',
    'core /settings',
  ]);
  const [settings] = sandbox.world.record.list({ path: '/settings' });
  expect(settings?.query.keys).toBe(settingsKeys.join(','));
  // Otherwise the operator's value of a new setting would never arrive.
  expect(settingsKeys).toEqual(expect.arrayContaining(Object.keys(settingsDefaults())));

  // Clears the requests but not the storage, which is where the tenant is remembered.
  sandbox.world.record.clear();
  await untilState(launch(), ({ auth }) => auth.appLoaded);
  expect(paths()).toContain('core /settings');
  expect(paths()).not.toContain('directory /api/tenant');
});

/**
 * Four ways to fail: an error status, an unreadable body, a success without a body, and a broken
 * connection.
 */
const faults: [string, Partial<ArrangedAnswer>][] = [
  ['refused', { status: 500, body: { errorCode: 'X1', userMessage: 'No' } }],
  ['garbled', { garbled: true }],
  ['empty', { status: 200, body: '' }],
  ['lost', { drop: true }],
];
const requests = [
  '/settings',
  '/resources/messages',
  '/branches',
  '/vehicles/categories',
  '/tutorials',
  '/branches/resolve',
];

test.each(faults)(
  'a %s answer to any request of the start leads to the first screen',
  async (_, fault) => {
    // Six launches for each fault. The storage is emptied per fault and not per path, so from the
    // second path on the tenant may already be known.
    for (const path of requests) {
      sandbox.world.answers.arrange({ path, ...fault });
      const store = launch();
      await untilState(store, ({ auth }) => auth.appLoaded);
      expect(store.getState().auth.isInitialIsSignedInProgress).toBe(false);
    }
  },
);

test('an answer without a body says that no branch is near, so nothing waits for one', async () => {
  sandbox.world.answers.arrange({ path: '/branches/resolve', status: 200, body: '' });
  const store = launch();
  await untilState(store, ({ auth }) => auth.appLoaded);
  // "Answered, and none is near" differs from "not answered yet": the first lets waiting loads go
  // on.
  expect(selectRoaming(store.getState())).toMatchObject({
    isRoamingAnswered: true,
    closestBranch: false,
  });
  // The phone's place may have been unknown at the start.
  store.dispatch(getPackages());
  await untilState(store, (state) => Boolean(selectClosestBranchId(state)));
});

test.each([
  ['of a deleted app is removed', '', null],
  ['of the stored tenant stays', 'activeTenant', 'held'],
] as const)('a stored token %s', async (_, entry, after) => {
  localStorage.setItem('secure:TOKEN', 'held');
  // The token is kept where an ordinary entry for the tenant lies beside it. Without one, the
  // token counts as left over.
  if (entry) localStorage.setItem(entry, 'known');
  jest.resetModules();
  (require('../store') as typeof import('../store')).configureStore();
  // Creating the store starts the clean-up but gives nothing to await, so one timer turn lets it
  // finish.
  await new Promise((resolve) => setTimeout(resolve));
  expect(localStorage.getItem('secure:TOKEN')).toBe(after);
});

test('the start asks for nothing twice', async () => {
  await untilState(launch(), ({ auth }) => auth.appLoaded);
  const asked = sandbox.world.record
    .list()
    .map(({ service, path, query }) => service + path + JSON.stringify(query));
  // Keeps an entry whose first occurrence lies earlier: for a, b, a the first places are 0, 1, 0,
  // so the last a is reported. The query is part of the entry, so one path with two different
  // queries is no repeat.
  expect(asked.filter((each, place) => asked.indexOf(each) !== place)).toEqual([]);
});

test('a demanded update keeps the splash screen', async () => {
  sandbox.world.settings.requireVersion('99.0.0');
  const store = launch();
  // Both conditions are needed: the flag rises while the start is still running, and the start
  // then ends without `appLoaded`.
  await untilState(store, ({ auth }) => auth.updateAppVersion && !auth.isInitialIsSignedInProgress);
  const hasAlert = () => document.body.textContent?.includes('Update');
  // The alert follows the flag with a delay, because the texts are installed in between.
  while (!hasAlert()) await new Promise((resolve) => setTimeout(resolve, 20));
  expect(store.getState().auth.appLoaded).toBe(false);
  // The start returns right after the settings, before it loads the base data.
  expect(paths()).not.toContain('core /branches');
  sandbox.world.settings.reset();
});

test('the first screen does not wait for a slow position', async () => {
  // Works without hoisting because `launch` requires the modules later. The position never
  // settles, so the start has to give up on it by its own limit of three seconds.
  jest.doMock('@/platform/location', () => ({
    location: {
      hasPermission: async () => true,
      getFix: () => new Promise(() => undefined),
      latest: () => undefined,
    },
  }));
  await untilState(launch(), ({ auth }) => auth.appLoaded);
  // Later launches get the real module again.
  jest.dontMock('../../platform/location');
}, 15_000);

test('null switches a feature off, and restores the default questions to new riders', async () => {
  sandbox.world.settings.set('rental', { qr: null });
  sandbox.world.settings.set('user.requiredFields', { profile: null });
  const store = launch();
  await untilState(store, ({ auth }) => auth.appLoaded);
  const { rental, 'user.requiredFields': fields } = store.getState().auth.settings;
  // The same null ends differently: `qr` becomes false, while `profile` falls back to its
  // defaults, where the birthdate is required.
  expect([rental.qr, fields.profile.birthdate.required]).toEqual([false, true]);
  sandbox.world.settings.reset();
});

test('a build number in place of a version locks nobody out', async () => {
  const numbers = { androidVersion: 81, iosVersion: 81 };
  sandbox.world.settings.set('minimumRequiredAppVersion', numbers);
  // Getting this far is the check: a demanded update would end the start before `appLoaded`, and
  // the wait would not be met.
  await untilState(launch(), ({ auth }) => auth.appLoaded);
  sandbox.world.settings.reset();
});
