import { act } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { VehicleCategory } from '@/core/records/vehicle';
import { getVehiclesCategoriesSuccess } from '@/map/store/actions';
import { selectIsOperating } from '@/map/store/selectors';
import { show } from '@/testing/show';
import { useRideEnd } from './useRideEnd';

const ride = { id: 1, state: 'ACTIVE', vehicle: { id: 7, categoryId: 12 } } as Rental;
let end = async () => {};

function RideSheet() {
  end = useRideEnd(ride);
  return null;
}

test('"Stop Rental" for a vehicle with a charging cable leads to the pages about the cable, each time', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const van = { id: 12, appProperties: { charging: true } } as VehicleCategory;
  const store = await show(<RideSheet />, { actions: [getVehiclesCategoriesSuccess([van])] });
  await act(end);
  await act(end);
  const call = ['BookingChargingProcess', { state: 'start', rentalId: ride.id }];
  expect(navigate.mock.calls).toEqual([call, call]);
  expect(selectIsOperating(store.getState())).toBe(false);
});
