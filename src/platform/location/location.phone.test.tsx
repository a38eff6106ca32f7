/*
 * Runs the phones' location module against a mocked expo-location, with branches for iOS and
 * Android where the two differ. The tests play the system: they call the position callback that
 * the module registered last, and the app state listeners caught by a spy. The module keeps its
 * watched fix and its open permission request between tests, so a test that watches also has to
 * stop.
 */
import {
  getCurrentPositionAsync,
  type LocationCallback,
  watchHeadingAsync,
  watchPositionAsync,
} from 'expo-location';
import { AppState, type AppStateStatus, Platform } from 'react-native';

jest.mock('expo-location', () => ({
  Accuracy: {},
  // With no remembered position, `getFix` has to go on to a new one.
  getLastKnownPositionAsync: async () => null,
  getCurrentPositionAsync: jest.fn(),
  watchPositionAsync: jest.fn(async () => ({ remove: jest.fn() })),
  watchHeadingAsync: jest.fn(async () => ({ remove() {} })),
  getForegroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
}));
const kit = jest.requireMock('expo-location');
const permission: jest.Mock = kit.getForegroundPermissionsAsync;
const question: jest.Mock = kit.requestForegroundPermissionsAsync;

/**
 * The spy has to exist before the module is loaded, because the listeners are registered during
 * loading. Hence the `require` below, as an import would be moved above this line.
 */
const changeState = jest.spyOn(AppState, 'addEventListener');
const { location }: typeof import('.') = require('.');

const at = (latitude: number, age = 0) => ({
  coords: { latitude, longitude: 16.37 } as never,
  timestamp: Date.now() - age,
});
/**
 * Reports to the newest watch only. On iOS that may be the short one which `getFix` starts, not
 * the one from `location.watch`.
 */
const report = (...position: Parameters<typeof at>) => {
  const listener = jest.mocked(watchPositionAsync).mock.lastCall?.[1] as LocationCallback;
  listener(at(...position));
};
const changeTo = (state: AppStateStatus) => {
  for (const [, listener] of changeState.mock.calls) listener(state);
};
const find = () => location.getFix({ enableHighAccuracy: true, timeout: 5000, maximumAge: 1000 });

test('the compass runs only if the caller wants the heading', () => {
  location.watch(() => {}, { withCompass: false })();
  expect(watchHeadingAsync).not.toHaveBeenCalled();
  location.watch(() => {})();
  // The count covers both calls, so the first one has added nothing.
  expect(watchHeadingAsync).toHaveBeenCalledTimes(1);
});

test('while the position is watched, a fix is there at once, until the rider comes back to the app', async () => {
  // Only Android takes its fix from here; iOS starts a watch instead.
  jest.mocked(getCurrentPositionAsync).mockResolvedValue(at(48.203));
  const stop = location.watch(() => {});
  report(48.201);
  expect((await find()).coords.latitude).toBe(48.201);

  changeTo('background');
  // The watched fix survives the background and is dropped only on the return.
  expect((await find()).coords.latitude).toBe(48.201);
  changeTo('active');
  const later = find();
  // Lets the pending promises settle, so that on iOS `getFix` has started its own watch before the
  // reports below.
  await new Promise(setImmediate);
  if (Platform.OS === 'ios') {
    // A minute old, while `find` accepts at most 1000 milliseconds, so this one is ignored and the
    // next one resolves the fix.
    report(48.202, 60_000);
    report(48.203);
  }
  expect((await later).coords.latitude).toBe(48.203);
  if (Platform.OS === 'ios') {
    // The last watch is the one that `getFix` started, and it has to be removed as soon as the fix
    // is there.
    const watch = await jest.mocked(watchPositionAsync).mock.results.at(-1)?.value;
    expect(watch.remove).toHaveBeenCalledTimes(1);
  }
  stop();
});

test('the latest position is known while it is watched, and for a minute afterwards', () => {
  const now = jest.spyOn(Date, 'now');
  // From the first call on the clock stands still, and each call moves it on from the time already
  // reached, so the steps add up.
  const pass = (time: number) => now.mockReturnValue(Date.now() + time);
  const stop = location.watch(() => {});
  report(48.201);
  // Phones report nothing new while the rider stands still.
  pass(120_000);
  // Two minutes exceed the limit for a remembered place, so this can only be the watched fix.
  expect(location.latest()?.coords.latitude).toBe(48.201);
  report(48.202);
  // Leaving and returning drops the watched fix, so from here `latest` depends on the remembered
  // place and its age.
  changeTo('background');
  changeTo('active');
  pass(59_000);
  expect(location.latest()?.coords.latitude).toBe(48.202);
  pass(1000);
  // 59,000 and 1000 make exactly 60,000 milliseconds, and a fix has to be younger than that.
  expect(location.latest()).toBeUndefined();
  now.mockRestore();
  stop();
});

test('an approximate position is not enough', async () => {
  const [full, reduced] = Platform.OS === 'android' ? ['fine', 'coarse'] : ['full', 'reduced'];
  for (const accuracy of [full, reduced]) {
    permission.mockResolvedValue({ granted: true, [Platform.OS]: { accuracy } });
    expect(await location.hasPermission()).toBe(accuracy === full);
  }
});

test('all callers who ask for the permission at once get the answer, and can ask again after a return', async () => {
  permission.mockResolvedValue({ granted: false, status: 'undetermined', canAskAgain: true });
  // Like an iPhone, this answers only the last request.
  let answer = (_: object) => {};
  question.mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  const ask = () => location.requestPermission();
  // This request never gets an answer. The return to the app below makes the module forget it;
  // otherwise the later callers would wait for it too.
  void ask();
  changeTo('background');
  changeTo('active');
  const asked = [ask(), ask(), ask()];
  // The module looks up the present permission before it asks, so `answer` belongs to the newest
  // request only after this pause.
  await new Promise(setImmediate);
  answer({
    granted: true,
    [Platform.OS]: { accuracy: Platform.OS === 'android' ? 'fine' : 'full' },
  });
  expect(await Promise.all(asked)).toEqual([true, true, true]);
});
