/*
 * Runs the phone app's start against a sandbox backend and checks what reaches it from outside:
 * links, push notices, returns to the foreground, the position header and the colour scheme. The
 * tests restart the app's code and load its modules afresh, while the mocked native modules stand
 * for the phone that keeps running. Links come in through the mocked `expo-linking`, and a spy on
 * `linkRoute` records where they would lead, so nothing is really navigated. The sandbox is shared
 * by the whole file.
 */
import { waitFor } from '@testing-library/react-native';
import { startBackend, untilState } from '@/testing/backend';
import { restartCode } from '@/testing/restart';
import type { Sandbox } from '../../../sandbox/start';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startBackend();
});
afterAll(() => sandbox.close());

const arrive = (path: string) => jest.requireMock('expo-linking').arrive(`${sandbox.url}/${path}`);

/** Starts the app's code again, as `launch.restart` does. The native side keeps running. */
function launch() {
  restartCode();
  // Required here and not imported at the top, because the restart has to come first: an import
  // would still hold the modules of the earlier launch.
  const { configureStore }: typeof import('../store') = require('../store');
  const { isSignedIn }: typeof import('@/signin/store/actions') = require('@/signin/store/actions');
  const {
    LinkingService,
  }: typeof import('../links/linkingService') = require('../links/linkingService');
  // Has to be in place before `init`, so that no link slips past it. The spy belongs to this
  // launch's module, so `routed` of one launch doesn't list the links of another.
  const route = jest.spyOn(LinkingService, 'linkRoute').mockImplementation();
  const store = configureStore();
  LinkingService.init();
  return {
    store,
    // Cuts the sandbox address off, so "<sandbox>/wallet" reads "wallet". Addresses elsewhere stay
    // whole.
    routed: () => route.mock.calls.map(([link]) => link?.replace(`${sandbox.url}/`, '')),
    /** Starts the app as the splash screen does, and waits until that is done. */
    async check() {
      store.dispatch(isSignedIn({ firstOpen: true }));
      // Two waits, first for the flag to rise and then for it to fall: a single wait for false
      // could be met before the start has begun.
      await untilState(store, ({ auth }) => auth.isInitialIsSignedInProgress);
      await untilState(store, ({ auth }) => !auth.isInitialIsSignedInProgress);
    },
  };
}

async function started() {
  const app = launch();
  await app.check();
  return app;
}

test('the link that opened the app is followed once, even if the code restarts before that', async () => {
  arrive('wallet');
  // The language has changed: the app restarts on its splash screen.
  launch();
  // The launch above never ran its start, so the link was still unused. The suffix marks a link
  // that waited for the start; "bookings" below reaches a running app and comes without it.
  expect((await started()).routed()).toEqual(['wallet&initialRoute']);
  const running = await started();
  expect(running.routed()).toEqual([]);

  arrive('bookings');
  expect(running.routed()).toEqual(['bookings']);
  expect((await started()).routed()).toEqual([]);
});

test('a link that arrives on the splash screen is routed after the start', async () => {
  const app = launch();
  arrive('vehicle/AB12');
  expect(app.routed()).toEqual([]);
  await app.check();
  expect(app.routed()).toEqual(['map?vehicleCode=AB12&initialRoute']);
});

test('a link waits until the app is in front, and the newest counts', async () => {
  const { store, routed } = await started();
  const {
    setAppState,
  }: typeof import('@/signin/store/actions') = require('@/signin/store/actions');
  store.dispatch(setAppState('background'));
  arrive('wallet');
  // Replaces "wallet", which is then not routed at all, not even after this one.
  arrive('bookings');
  expect(routed()).toEqual([]);
  store.dispatch(setAppState('active'));
  expect(routed()).toEqual(['bookings']);
});

test('a link that calls back a kit is ignored, and does not replace a waiting link', async () => {
  const app = launch();
  arrive('wallet');
  // Sent without the helper, which would put the sandbox address in front and hide the foreign
  // scheme.
  jest.requireMock('expo-linking').arrive('fb123://authorize#state=1');
  await app.check();
  expect(app.routed()).toEqual(['wallet&initialRoute']);
});

test('push: the device is registered, a notice reloads the radar, and only a secure address is followed', async () => {
  const app = await started();
  const { send } = jest.requireMock('react-native-onesignal');
  const { push } = sandbox.world;
  send('change', { current: { id: 'this phone' } });
  await waitFor(() => expect(push.devices()).toMatchObject([{ deviceId: 'this phone' }]), {
    timeout: 30_000,
  });

  const { getActiveRadar }: typeof import('@/core/store/actions') = require('@/core/store/actions');
  // Spied on after the start, so that nothing dispatched during it can meet the expectation below.
  const dispatch = jest.spyOn(app.store, 'dispatch');
  send('foregroundWillDisplay', { notification: {} });
  expect(dispatch).toHaveBeenCalledWith(getActiveRadar());

  const secure = 'https://example.org/wallet';
  // Of the four, a missing address, plain http and a phone number are dropped, and the https one
  // remains.
  for (const launchURL of [undefined, 'http://example.org/wallet', 'tel:+43.123', secure]) {
    send('click', { notification: { launchURL } });
  }
  // At once, because iPhones report no return to the app when a notice is tapped while the app is open.
  expect(app.routed()).toEqual([secure]);
});

test('push: riders are asked once per launch, although Android’s dialog causes a return to the app', async () => {
  const app = launch();
  const { AppState, Platform }: typeof import('react-native') = require('react-native');
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33);
  const { Notifications } = jest.requireMock('react-native-onesignal').OneSignal;
  // Watched before the start runs, because the one permitted request is made during it.
  const ask = jest.spyOn(Notifications, 'requestPermission');
  const { watchAppState }: typeof import('../watchAppState') = require('../watchAppState');
  const stop = watchAppState(app.store);
  await app.check();

  // The start has already asked for the tutorials. Left in the record, that request would end the
  // wait below before the return has been handled.
  sandbox.world.record.clear();
  for (const state of ['background', 'active'] as const) {
    // Plays the app's going away and coming back to all listeners registered so far, as the
    // closing dialog would.
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
  }
  // This request is sent when the rider would be asked again.
  await sandbox.world.record.until({ path: '/tutorials' });
  expect(ask).toHaveBeenCalledTimes(1);
  stop();
});

test('requests on Android don’t send a position from an earlier visit', async () => {
  await started();
  const { Platform }: typeof import('react-native') = require('react-native');
  const { network }: typeof import('@/core/client/network') = require('@/core/client/network');
  const placeSent = async () => {
    // Cleared so that the first entry in the list is the request sent on the next line.
    sandbox.world.record.clear();
    await network.get('/tutorials');
    return sandbox.world.record.list({ path: '/tutorials' })[0]?.headers['device-position'];
  };
  const here = '48.2067034;16.3701653';
  expect(await placeSent()).toBe(here);
  // Holds the clock one hour ahead (3,600,000 ms), which makes the position from the start an old
  // one.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  // On iOS the old position still goes out; on Android the header is left out altogether.
  expect(await placeSent()).toBe(Platform.OS === 'ios' ? here : undefined);
  now.mockRestore();
});

test.each([
  [true, 'dark'],
  [false, 'light'],
])(
  'in dark mode (%s) keyboard and alerts are %s, whatever the phone’s are',
  async (darkMode, scheme) => {
    // Set before the launch, since the start is what fetches the settings.
    sandbox.world.settings.set('theme', { darkMode });
    const app = launch();
    const { Appearance }: typeof import('react-native') = require('react-native');
    const setColorScheme = jest.spyOn(Appearance, 'setColorScheme').mockImplementation();
    await app.check();
    // Looks at the last call, because the scheme may be set before the operator's settings have
    // arrived.
    expect(setColorScheme).toHaveBeenLastCalledWith(scheme);
  },
);
