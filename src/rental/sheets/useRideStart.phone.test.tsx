/*
 * Checks that a reservation goes out at the press when business accounts are active but the test
 * has supplied no companies. The hook runs in a component without output, and `start` carries its
 * handlers out to the test.
 */
import { act } from '@testing-library/react-native';
import type { Vehicle } from '@/core/records/vehicle';
import { selectIsCreating } from '@/map/store/selectors';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { useRideStart } from './useRideStart';

let start: ReturnType<typeof useRideStart> | undefined;

function VehicleSheet() {
  start = useRideStart();
  return null;
}

test('a reservation does not wait for the list of companies', async () => {
  const state = freshState();
  state.auth.isAuthorized = true;
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  state.map.selectedSharingVehicle = { id: 7 } as Vehicle;
  const mapScreen = { getDeepLinkRef: () => undefined };
  const store = await show(<VehicleSheet />, { state, mapScreen });
  await act(async () => start?.reserve());
  // The creation must already be under way once the press is over; a handler waiting for companies
  // would leave this false.
  expect(selectIsCreating(store.getState())).toBe(true);
});
