/*
 * Sends categories through the app's root reducer and checks the names that they end up with in
 * the store.
 */
import type { VehicleCategory } from '@/core/records/vehicle';
import { rootReducer } from '@/shell/rootReducer';
import { getVehiclesCategoriesSuccess } from './actions';

/**
 * The undefined state makes the reducer start from its initial one, so no test depends on another.
 */
const namesOf = (categories: VehicleCategory[]) =>
  rootReducer(
    undefined,
    getVehiclesCategoriesSuccess(categories),
  ).map.vehiclesCategories.categories.map(({ name, appProperties }) => [name, appProperties?.name]);

test('a category has its name in both places, and its own before that of its parent', () => {
  // Category 4 has no name and takes "Car" from parent 1; category 3 keeps both of its own.
  const properties = { type: 'CAR', name: 'Car' };
  expect(
    namesOf([
      { id: 1, name: '', appProperties: properties },
      { id: 2, name: 'Cabrio', parentId: 1 },
      { id: 3, name: 'V', parentId: 1, appProperties: { name: 'Van' } },
      { id: 4, name: '', parentId: 1 },
    ]),
  ).toEqual([
    ['Car', 'Car'],
    ['Cabrio', 'Cabrio'],
    ['V', 'Van'],
    ['Car', 'Car'],
  ]);
});
