import { act } from '@testing-library/react-native';
import { network } from '@/core/client/network';
import { NavigationService } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { VehicleCategory } from '@/core/records/vehicle';
import { selectRentalSettings } from '@/core/settings/selectors';
import { getVehiclesCategoriesSuccess } from '@/map/store/actions';
import { selectIsOperating } from '@/map/store/selectors';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { endAsked } from '../store/actions';
import { useRideEnd } from './useRideEnd';

const ride = { id: 1, state: 'ACTIVE', vehicle: { id: 7, categoryId: 12 } } as Rental;
let end = async () => {};

function RideSheet() {
  end = useRideEnd(ride);
  return null;
}

test('the pages about the cable show once, also when the end gets no answer', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const van = { id: 12, appProperties: { charging: true } } as VehicleCategory;
  const store = await show(<RideSheet />, { actions: [getVehiclesCategoriesSuccess([van])] });
  await act(end);
  expect(navigate).toHaveBeenCalledTimes(1);
  store.dispatch(endAsked(ride.id));
  await act(end);
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(selectIsOperating(store.getState())).toBe(true);
});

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
