/*
 * Drives the app's store through sign-ins against a sandbox backend and checks the opened screens,
 * the stored tokens and the messages. One backend serves all tests, so changes to its riders last
 * from one test to the next. `start` builds a fresh store and records the names of screens instead
 * of opening them. The tests then dispatch actions and wait for a state or for an exact list of
 * screens before they check the outcome.
 */
import { startBackend, untilState } from '@/testing/backend';
import type { ArrangedAnswer } from '../../../sandbox/server/answers';
import type { Sandbox } from '../../../sandbox/start';
import { createTutorials } from '../../../sandbox/tenants/tutorials';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startBackend();
});
afterAll(() => sandbox.close());
beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation();
  localStorage.clear();
  document.body.replaceChildren();
  sandbox.world.answers.clear();
  sandbox.world.settings.reset();
});

/** The app's store, started and signed out. */
async function start() {
  // The modules required below are new copies, so nothing kept at module level survives from an
  // earlier start. They can't be imported at the top: those would be other copies, and replacing
  // `navigate` on them would not reach the sagas of this store.
  jest.resetModules();
  const { configureStore } = require('../store') as typeof import('../store');
  const navigation = require('@/core/navigation') as typeof import('@/core/navigation');
  const actions = require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  const mapActions = require('@/map/store/actions') as typeof import('@/map/store/actions');

  const opened: string[] = [];
  let tell = () => {};
  navigation.NavigationService.navigate = (...[name]) => {
    opened.push(name);
    tell();
  };
  /** Resolves once exactly these screens have been opened, in this order. */
  const untilOpened = (...names: string[]) =>
    new Promise<void>((resolve) => {
      // `opened` is never emptied, so a wait has to name the whole history: after 'Map', a second
      // screen is awaited as 'Map', 'FirstAndLastName'. The extra call below covers screens that
      // opened before the wait began. An unexpected screen keeps the promise open until the test
      // times out.
      tell = () => {
        if (String(opened) === String(names)) resolve();
      };
      tell();
    });

  const store = configureStore();
  store.dispatch(actions.isSignedIn({ firstOpen: true }));
  await untilState(store, ({ auth }) => auth.appLoaded && !auth.isInitialIsSignedInProgress);
  // Requests from the start of the app must not count as requests of the sign-in.
  sandbox.world.record.clear();
  return { store, actions, mapActions, opened, untilOpened };
}

/**
 * A missing entry gives null. The order matters to the sign-out test, which expects only the third
 * one, EXPIRES, to remain.
 */
const entries = () =>
  ['TOKEN', 'REFRESHTOKEN', 'EXPIRES', 'EXPIRESREFRESH'].map((key) =>
    localStorage.getItem(`secure:${key}`),
  );
const requests = (path: string) => sandbox.world.record.list({ path });
const credentials = (index = 0) => {
  const { email = '', password = '' } = sandbox.world.sampleRiders[index] ?? {};
  return { email, password };
};

test('signs in, and out again', async () => {
  const { store, actions, untilOpened } = await start();
  store.dispatch(actions.loginUser(credentials()));
  await untilOpened('Map');
  const { auth } = store.getState();
  expect(auth).toMatchObject({ isAuthorized: true, authentication: { inProgress: false } });
  expect(auth.getCustomer).toMatchObject({
    isProfileDone: true,
    isVerificationDone: true,
    isPaymentDone: true,
  });
  expect(entries()).not.toContain(null);
  expect(requests('/userevents').map(({ query }) => query.type)).toEqual(['APP_LOGIN']);
  // The insurance is on offer from the first ride on.
  await untilState(store, ({ map }) => map.getRentalAdditions.additions.length > 0);

  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  // Kept because the replacement still needs it for the other keys.
  const removeItem = secureStorage.removeItem;
  secureStorage.removeItem = (key) =>
    key === 'EXPIRES' ? Promise.reject(new Error('Locked')) : removeItem(key);
  sandbox.world.record.clear();
  store.dispatch(actions.logoutUser());
  const { query, rider } = await sandbox.world.record.until({ path: '/userevents' });
  expect({ type: query.type, rider }).toEqual({ type: 'APP_LOGOUT', rider: null });
  // If one entry can't be removed, the others still are.
  expect(entries()).toEqual([null, null, expect.anything(), null]);
});

const faults: [string, Partial<ArrangedAnswer>][] = [
  ['refused', { status: 500, body: { errorCode: 'X1', userMessage: 'Not today' } }],
  ['wordless', { status: 500, body: '' }],
  ['garbled', { garbled: true }],
  ['empty', { status: 200, body: '' }],
  ['lost', { drop: true }],
];

test.each(faults)(
  'a %s answer to the sign-in itself leaves the rider signed out, and says so',
  async (name, fault) => {
    const { store, actions } = await start();
    sandbox.world.answers.arrange({ path: '/sign-in-email', ...fault });
    store.dispatch(actions.loginUser(credentials()));
    await untilState(store, ({ auth }) => !auth.authentication.inProgress);
    expect(store.getState().auth.isAuthorized).toBe(false);
    expect(entries()).toEqual([null, null, null, null]);
    expect(document.querySelectorAll('dialog')).toHaveLength(1);
    // Only the refusal brings its own text, and only the lost answer counts as a connection
    // problem. For 'wordless', 'garbled' and 'empty' this lookup gives undefined, and the general
    // message is expected.
    const message = { refused: 'Not today', lost: "We're unable to connect" }[name];
    expect(document.body.textContent).toContain(message ?? 'Oops, something went wrong!');
  },
);

const laterRequests = [
  '/userevents',
  '/customers',
  '/balances',
  '/branches/resolve',
  '/vehicles/categories',
  '/rentals',
  '/branches',
  '/settings',
  '/promotions',
  '/packages',
];

test.each(faults)('a %s answer to any later request still leads to the map', async (_, fault) => {
  for (const path of laterRequests) {
    // `beforeEach` runs once for the whole loop. Without this, the tokens of the previous round
    // would let the next start find a rider who is already signed in.
    localStorage.clear();
    const { store, actions, untilOpened } = await start();
    sandbox.world.answers.arrange({ path, times: 3, ...fault });
    store.dispatch(actions.loginUser(credentials()));
    await untilOpened('Map');
    await untilState(store, ({ auth }) => !auth.getCustomer.inProgress);
    expect(store.getState().auth.isAuthorized).toBe(true);
  }
});

test('each saved step leads to the next one, and only the last one reports success', async () => {
  const { store, actions, untilOpened } = await start();
  store.dispatch(actions.loginUser(credentials(2)));
  await untilOpened('FirstAndLastName');

  store.dispatch(actions.editCustomer({ firstName: 'Ella' }));
  // A first name alone doesn't satisfy the profile gate, so the same screen is demanded again and
  // appears twice in the history.
  await untilOpened('FirstAndLastName', 'FirstAndLastName');
  expect(document.body.textContent).not.toContain('successfully');

  store.dispatch(actions.editCustomer({ lastName: 'Novak', birthdate: '1990-01-01T00:00:00Z' }));
  await untilOpened('FirstAndLastName', 'FirstAndLastName', 'CityStreetPostcode');
  store.dispatch(actions.editCustomer({ city: 'Arvenholm', street: 'Quay 1', postcode: '1010' }));
  await untilOpened('FirstAndLastName', 'FirstAndLastName', 'CityStreetPostcode', 'Map');
  expect(document.body.textContent).toContain('You have edited your profile successfully');
});

test('a partner’s link lets the rider pass every gate, but only for one sign-in', async () => {
  const { store, actions, mapActions, untilOpened } = await start();
  // The riders outlive a test, and the one above completes this rider's profile. Emptying the name
  // closes the first gate again, which the slow sign-in below also relies on.
  Object.assign(sandbox.world.riders.findByEmail(credentials(2).email)?.customer ?? {}, {
    lastName: '',
  });
  store.dispatch(mapActions.setTavikDeeplinkData({ token: 'partner', vehicleId: '7' }));
  store.dispatch(actions.loginUser(credentials(2)));
  await untilOpened('Map');
  // While the token is set, `redirection$` skips the gates without marking them as passed. Once it
  // is gone, the next press checks them all and finds the missing name.
  await untilState(store, ({ map }) => !map.tavikDeeplinkData.token);
  store.dispatch(actions.redirection());
  await untilOpened('Map', 'FirstAndLastName');
});

test.each([
  ['is still there', 'Map', ['FirstAndLastName']],
  ['looks at another screen', 'TakePhoto', []],
] as const)(
  'a slow sign-in leads a rider who %s to their first gate: %s',
  async (_, name, gates) => {
    const { store, actions, mapActions, opened, untilOpened } = await start();
    const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
    navigationRef.isReady = () => true;
    // Supplies the screen on which the rider is found. 'Map' is among the screens in
    // `AFTER_SIGN_IN`, 'TakePhoto' is not.
    navigationRef.getCurrentRoute = () => ({ key: name, name });
    // Removed at the very end of a sign-in, for which the test waits.
    store.dispatch(mapActions.setTavikDeeplinkData({ token: null, vehicleId: '7' }));
    store.dispatch(actions.loginUser(credentials(2)));
    await untilState(store, ({ auth }) => auth.isAuthorized);
    // With no names, `untilOpened` would resolve at once, because nothing has opened yet, and
    // would prove nothing. The rider who stays elsewhere therefore needs another sign that the
    // sign-in has ended.
    if (gates.length > 0) await untilOpened(...gates);
    else await untilState(store, ({ map }) => !map.tavikDeeplinkData.vehicleId);
    expect(opened).toEqual(gates);
  },
);

test('new riders see their tutorial before the map, once', async () => {
  const tutorials = sandbox.world.use(createTutorials);
  // `beforeEach` resets answers and settings but not tutorials, so the list is kept here and put
  // back at the end.
  const before = tutorials.list();
  const slides = [{ title: 'Good to have you', description: '' }];
  tutorials.replace(
    before.map((each) => ({ ...each, trigger: ['SIGNUP'], slides, singleView: true })),
  );
  const { store, actions, untilOpened } = await start();
  store.dispatch(actions.loginUser(credentials()));
  await untilOpened('Tutorial');
  // The first showing has been remembered, and `singleView` makes that count, so this press goes
  // past the tutorial to the map.
  store.dispatch(actions.redirection());
  await untilOpened('Tutorial', 'Map');
  tutorials.replace(before);
});
