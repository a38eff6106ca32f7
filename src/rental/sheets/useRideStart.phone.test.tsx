import { act } from '@testing-library/react-native';
import type { Vehicle } from '@/core/records/vehicle';
import { checkLocationPermissionMap } from '@/core/store/actions';
import { selectSharingVehicleSuccess } from '@/map/store/actions';
import { selectIsCreating } from '@/map/store/selectors';
import { location } from '@/platform/location';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { useRideStart } from './useRideStart';

let start: ReturnType<typeof useRideStart> | undefined;

function VehicleSheet() {
  start = useRideStart();
  return null;
}

function signedIn() {
  const state = freshState();
  state.auth.isAuthorized = true;
  state.map.isEnabledLocation = true;
  state.auth.settings['user.accounts'].businessAccounts.active = false;
  return state;
}

test('a reservation waits for no list of companies', async () => {
  const state = signedIn();
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  state.map.selectedSharingVehicle = { id: 7 } as Vehicle;
  const mapScreen = { getDeepLinkRef: () => undefined };
  const store = await show(<VehicleSheet />, { state, mapScreen });
  await act(async () => start?.reserve());
  expect(selectIsCreating(store.getState())).toBe(true);
});

test('a press whose vehicle the rider has let go of, before or while the app prepares it, asks for no ride', async () => {
  const state = signedIn();
  state.map.isEnabledLocation = false;
  const store = await show(<VehicleSheet />, {
    state,
    mapScreen: { getDeepLinkRef: () => undefined },
  });
  const isAsked = async () => {
    await act(async () => start?.rent());
    return selectIsCreating(store.getState());
  };
  expect(await isAsked()).toBe(false);

  store.dispatch(selectSharingVehicleSuccess({ id: 7 }));
  store.dispatch(checkLocationPermissionMap(true));
  jest.spyOn(location, 'getFix').mockImplementationOnce(async () => {
    store.dispatch(selectSharingVehicleSuccess({}));
    throw new Error('No fix');
  });
  expect(await isAsked()).toBe(false);
  store.dispatch(selectSharingVehicleSuccess({ id: 7 }));
  expect(await isAsked()).toBe(true);
});
