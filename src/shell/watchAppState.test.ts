/*
 * Plays a return to the foreground against a fake store and checks which actions come out. The
 * cases go through `comeBack`, which starts the watcher, triggers the arrival and collects what
 * was dispatched. The time zone case looks at the restart call instead.
 */
import { connectStore } from '@/core/store/access';
import { getActiveRental } from '@/map/store/actions';
import { arriveFromOutside } from '@/platform/appState/index.web';
import { device } from '@/platform/device/index.web';
import { launch } from '@/platform/launch/index.web';
import { isSignedIn } from '@/signin/store/actions';
import { freshState } from '@/testing/state';
import { watchAppState } from './watchAppState';

/**
 * The merge is shallow: an `auth` passed in replaces the whole slice, so flags that a case leaves
 * out are undefined and count as false.
 */
async function comeBack(state: object) {
  const dispatch = jest.fn();
  const store = { dispatch, getState: () => ({ ...freshState(), ...state }) } as never;
  connectStore(store);
  const stop = watchAppState(store);
  arriveFromOutside(() => undefined);
  // The start is dispatched last, after the language and the permission have been checked.
  await new Promise(setImmediate);
  // Otherwise this watcher would still react to the arrivals of later cases.
  stop();
  return dispatch.mock.calls.flat();
}

test.each([
  ['after the first screen, the start runs again', { appLoaded: true }, [isSignedIn()]],
  ['a running start is left alone', { isInitialIsSignedInProgress: true }, []],
  ['the splash screen is left to start by itself', {}, []],
  [
    'a demanded update is checked again',
    { updateAppVersion: true },
    [isSignedIn({ firstOpen: true })],
  ],
])('%s', async (_, auth, expected) => {
  const dispatched = await comeBack({ auth });
  // Keeps the cases that expect an empty list from passing merely because nothing ran.
  expect(dispatched.length).toBeGreaterThan(3);
  expect(dispatched.filter(isSignedIn.match)).toEqual(expected);
});

test.each([true, false])(
  'rides are loaded only for a signed-in rider: %s',
  async (isAuthorized) => {
    const dispatched = await comeBack({ auth: { isAuthorized } });
    expect(dispatched.some(getActiveRental.match)).toBe(isAuthorized);
  },
);

test('another time zone restarts the app', async () => {
  const restart = jest.spyOn(launch, 'restart').mockImplementation();
  await comeBack({});
  expect(restart).not.toHaveBeenCalled();
  // The watcher's module read the zone when it was imported, so only this later answer differs
  // from it.
  jest.spyOn(device, 'timeZone').mockReturnValue('Pacific/Auckland');
  await comeBack({});
  expect(restart).toHaveBeenCalledTimes(1);
});
