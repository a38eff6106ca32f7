import type { Store } from '@reduxjs/toolkit';
import { call, race } from 'typed-redux-saga';
import type { Branch } from '@/core/records/branch';
import type { RootState } from '@/core/store/state';
import { selectIsPayerUnknown } from '@/profile/business/store/selectors';
import { checkIsUserInRoamingSuccess } from '@/signin/store/actions';
import { createCity } from '../../sandbox/city/city';
import type { Rider } from '../../sandbox/riders/riders';
import type { Sandbox } from '../../sandbox/start';
import type { World } from '../../sandbox/world';
import { type BackendOptions, startBackend, untilState } from './backend';

const realTimeout = setTimeout;

/**
 * Lets time pass at once: runs the timers of app and sandbox in their order. Both are in this process, so each step
 * also gives them time to exchange requests and answers.
 */
export async function pass(milliseconds: number) {
  for (let passed = 0; passed < milliseconds; passed += 1000) {
    jest.advanceTimersByTime(1000);
    for (let turn = 0; turn < 10; turn++) await new Promise((resolve) => setImmediate(resolve));
    await new Promise((resolve) => realTimeout(resolve, 1));
  }
}

/** Closes every alert with its last button. Returns their texts. */
export function dismissAlerts(): string[] {
  const said: string[] = [];
  for (;;) {
    const alert = document.querySelector('[role="alertdialog"]');
    if (!alert) return said;
    said.push([...alert.querySelectorAll('p')].map(({ textContent }) => textContent).join('\n'));
    [...alert.querySelectorAll('button')].at(-1)?.click();
  }
}

/** Makes this branch the closest one; without an id none is near. */
export const moveTo = (id?: number) =>
  checkIsUserInRoamingSuccess({
    isUserInRoaming: false,
    firstBillableBranchMapPosition: null,
    closestBranch: id ? ({ id } as Branch) : false,
  });

/** Returns a function that lists the idempotency keys of all requests to this path from now on. */
export function watchKeys(path: string) {
  const send = jest.spyOn(globalThis, 'fetch').mockClear();
  return () =>
    send.mock.calls.flatMap(([address, options]) =>
      String(address).endsWith(path) ? new Headers(options?.headers).get('Idempotency-Key') : [],
    );
}

export interface App {
  sandbox: Sandbox;
  world: World;
  store: Store<RootState>;
  /** The rider who signed in last. */
  rider: Rider;
  /** Signs the present rider out and this one in. */
  signIn(rider: { email: string; password: string }): Promise<void>;
  /** Closes the app, whatever it is doing, and opens it again. The rider stays signed in. */
  reopen(): Promise<void>;
}

interface AppOptions extends BackendOptions {
  /** Who signs in first: by default the first sample rider, with false nobody. */
  rider?: false | ((world: World) => { email: string; password: string } | undefined);
}

/** Starts the app's code. `close` ends it and everything that it is doing, as a phone does. */
function launch() {
  const workflows = require('@/shell/rootWorkflow') as typeof import('@/shell/rootWorkflow');
  const { rootSaga } = workflows;
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  jest.spyOn(workflows, 'rootSaga').mockImplementation(function* () {
    yield* race([call(rootSaga), call(() => closed)]);
  } as never);
  const { configureStore } = require('@/shell/store') as typeof import('@/shell/store');
  return { store: configureStore(), close };
}

/**
 * For the tests of one file: the real store without screens, a backend of its own, and timers that `pass` moves. Tests
 * may import actions and selectors, but not code that sends requests: that has to load after the backend has started.
 */
export function setUpApp({
  rider = (world) => world.sampleRiders[0],
  ...options
}: AppOptions = {}) {
  const auth = () => require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  let close = () => {};
  async function start() {
    ({ store: app.store, close } = launch());
    app.store.dispatch(auth().isSignedIn({ firstOpen: true }));
    await untilState(app.store, (state) => state.auth.appLoaded);
  }
  const untilKnown = () =>
    untilState(
      app.store,
      (state) =>
        state.rental.isListKnown &&
        !state.auth.getCustomer.inProgress &&
        // The last load of a sign-in. If it were still running when a test begins, `pass` would not move its timers.
        !selectIsPayerUnknown(state),
    );
  const app = {
    async signIn({ email, password }) {
      if (app.store.getState().auth.isAuthorized) app.store.dispatch(auth().logoutUser());
      app.rider = app.world.riders.findByEmail(email) as Rider;
      app.store.dispatch(auth().loginUser({ email, password }));
      await untilKnown();
    },
    async reopen() {
      close();
      jest.resetModules();
      await start();
      await untilKnown();
    },
  } as App;

  beforeAll(async () => {
    app.sandbox = await startBackend(options);
    app.world = app.sandbox.world;
    app.world.use(createCity).vehicles.setTraffic(false);
    jest.spyOn(console, 'log').mockImplementation();
    await start();
    const first = rider ? rider(app.world) : undefined;
    if (first) await app.signIn(first);
  });
  afterAll(() => app.sandbox.close());

  beforeEach(() => {
    jest.useFakeTimers({
      doNotFake: [
        'Date',
        'nextTick',
        'queueMicrotask',
        'setImmediate',
        'setInterval',
        'clearInterval',
      ],
    });
  });
  afterEach(() => {
    jest.useRealTimers();
    app.world.answers.clear();
  });
  return app;
}
