import type { VehicleCategory } from '@/core/records/vehicle';
import { availableFilterCategories, filterVehicleCategories } from '../actions';
import { mapReducer } from '../reducer';

test.each([
  ['keeps what the next city has, too', [1, 2], [2]],
  ['ends where the next city has none of it', [1], null],
])('a choice of vehicle types %s', (_, chosen, left) => {
  const offered = [{ id: 2 }, { id: 3 }] as VehicleCategory[];
  const state = [
    filterVehicleCategories({ vehicleCategories: chosen }),
    availableFilterCategories({ vehicleCategories: offered }),
  ].reduce(mapReducer, undefined);
  expect(state?.filterVehicleCategories).toEqual(left);
});
