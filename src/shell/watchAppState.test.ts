import { profileConfig } from '@/core/config';
import { navigationRef } from '@/core/navigation';
import { connectStore } from '@/core/store/access';
import type { RootState } from '@/core/store/state';
import { getActiveRental } from '@/map/store/actions';
import { showAlert } from '@/platform/alert/index.web';
import { arriveFromOutside } from '@/platform/appState/index.web';
import { device } from '@/platform/device/index.web';
import { launch } from '@/platform/launch/index.web';
import { isSignedIn } from '@/signin/store/actions';
import { dismissAlerts } from '@/testing/app';
import { freshState, hold } from '@/testing/state';
import { LinkingService } from './links/linkingService';
import { watchAppState } from './watchAppState';

async function comeBack(state: object) {
  const dispatch = jest.fn();
  const store = { dispatch, getState: () => ({ ...freshState(), ...state }) } as never;
  connectStore(store);
  const stop = watchAppState(store);
  arriveFromOutside(() => undefined);
  // The start comes last, after two looks at the device.
  await new Promise(setImmediate);
  stop();
  return dispatch.mock.calls.flat();
}

test.each([
  ['in the app the start chain runs again', { appLoaded: true }, [isSignedIn()]],
  ['a running start is left alone', { isInitialIsSignedInProgress: true }, []],
  ['the splash screen that waits for a connection begins by itself', {}, []],
  [
    'a demanded update is looked at again',
    { updateAppVersion: true },
    [isSignedIn({ firstOpen: true })],
  ],
])('%s', async (_, auth, expected) => {
  const dispatched = await comeBack({ auth });
  expect(dispatched.length).toBeGreaterThan(3);
  expect(dispatched.filter(isSignedIn.match)).toEqual(expected);
});

test.each([true, false])(
  'rides are asked for where a rider is signed in: %s',
  async (isAuthorized) => {
    const dispatched = await comeBack({ auth: { isAuthorized } });
    expect(dispatched.some(getActiveRental.match)).toBe(isAuthorized);
  },
);

const beginBooking = ({ map }: RootState) => {
  map.openBookingDialog = true;
};
const lookAtBookings = () => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'list', name: 'Bookings' });
};

test.each([
  ['made', beginBooking],
  ['looked up', lookAtBookings],
])('a booking is not %s in the hours of the time zone left behind', async (_, begin) => {
  jest.useFakeTimers();
  const restart = jest.spyOn(launch, 'restart').mockImplementation();
  jest.spyOn(device, 'timeZone').mockReturnValue('Pacific/Auckland');
  const state = freshState();
  hold(state, { id: 1, state: 'ACTIVE' });
  begin(state);
  const stop = watchAppState({ dispatch: jest.fn(), getState: () => state } as never);
  await jest.advanceTimersByTimeAsync(3000);
  expect(restart).not.toHaveBeenCalled();
  expect(dismissAlerts()).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(3000);
  expect(restart).toHaveBeenCalledTimes(1);
  stop();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('another time zone restarts the app once, as soon as nothing gets lost by it', async () => {
  jest.useFakeTimers();
  const restart = jest.spyOn(launch, 'restart').mockImplementation();
  const state = freshState();
  const store = { dispatch: jest.fn(), getState: () => state } as never;
  connectStore(store);
  const stop = watchAppState(store);
  const pass = () => jest.advanceTimersByTimeAsync(3000);
  await pass();
  jest.spyOn(device, 'timeZone').mockReturnValue('Pacific/Auckland');

  hold(state, { id: 1, state: 'ACTIVE' });
  await pass();
  state.map = freshState().map;
  const screen = jest.spyOn(navigationRef, 'getCurrentRoute');
  const isReady = jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  screen.mockReturnValue({ key: 'form', name: 'BookingFilters' });
  await pass();
  isReady.mockRestore();
  showAlert('Your session has ended');
  await pass();
  dismissAlerts();
  state.auth.appState = 'background';
  await pass();
  state.auth.appState = 'active';
  state.auth.initialRoute = `${profileConfig.deepLinkUrl}vehicle/AB12`;
  await pass();
  // Followed, but the map does not know the vehicle yet.
  LinkingService.linkRoute(state.auth.initialRoute);
  state.auth.initialRoute = '';
  await pass();
  expect(restart).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(20_000);
  expect(restart).toHaveBeenCalledTimes(1);
  stop();
  jest.useRealTimers();
});
