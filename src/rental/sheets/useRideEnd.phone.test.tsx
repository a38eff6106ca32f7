import { act } from '@testing-library/react-native';
import { network } from '@/core/client/network';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { selectIsOperating } from '@/map/store/selectors';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { useRideEnd } from './useRideEnd';

const ride = { id: 1, state: 'ACTIVE', vehicle: { id: 7, categoryId: 12 } } as Rental;
let end = async () => {};

function RideSheet() {
  end = useRideEnd(ride);
  return null;
}

test("categories that don't come keep nobody riding", async () => {
  jest.spyOn(network, 'get').mockReturnValue(new Promise(() => {}));
  const state = freshState();
  selectRentalSettings(state).endRentalConfirmation = false;
  const store = await show(<RideSheet />, { state });

  jest.useFakeTimers();
  await act(async () => {
    end();
    await jest.advanceTimersByTimeAsync(3000);
  });
  jest.useRealTimers();
  expect(selectIsOperating(store.getState())).toBe(true);
});
