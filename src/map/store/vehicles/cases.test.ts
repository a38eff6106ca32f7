/*
 * Feeds category actions to the real map reducer, without a store or backend, to pin what a
 * category inherits from its parent and what stays of a choice when the offer changes. Reducing
 * from undefined starts at the initial state.
 */
import type { VehicleCategory } from '@/core/records/vehicle';
import {
  availableFilterCategories,
  filterVehicleCategories,
  getVehiclesCategoriesSuccess,
} from '../actions';
import { mapReducer } from '../reducer';

test('a category has its name in both fields, and its own name before that of its parent', () => {
  const action = getVehiclesCategoriesSuccess([
    { id: 1, name: '', appProperties: { type: 'CAR', name: 'Car' } },
    { id: 2, name: 'Cabrio', parentId: 1 },
    { id: 3, name: 'V', parentId: 1, appProperties: { name: 'Van' } },
    { id: 4, name: '', parentId: 1 },
  ]);
  const { categories } = mapReducer(undefined, action).vehiclesCategories;
  // The third keeps V as its name but Van in its properties, where their own name wins; the fourth
  // has neither and takes Car from its parent.
  expect(categories.map(({ name, appProperties }) => [name, appProperties?.name])).toEqual([
    ['Car', 'Car'],
    ['Cabrio', 'Cabrio'],
    ['V', 'Van'],
    ['Car', 'Car'],
  ]);
});

test('the filter knows the type of a category even if the branch does not offer its parent', () => {
  const child = { id: 2, name: 'Cabrio', parentId: 1 };
  // The order matters: the first action stores the parent with its type, and the second, offering
  // only the child, looks it up there.
  const state = [
    getVehiclesCategoriesSuccess([{ id: 1, name: 'Car', appProperties: { type: 'CAR' } }, child]),
    availableFilterCategories({ vehicleCategories: [child] }),
  ].reduce(mapReducer, undefined);
  expect(state?.availableFilterCategories?.[0]?.appProperties?.type).toBe('CAR');
});

test.each([
  ['keeps what the next city has, too', [1, 2], [2]],
  ['ends where the next city has none of it', [1], null],
])('a choice of vehicle types %s', (_, chosen, left) => {
  // With 2 and 3 on offer, a choice of 1 and 2 shrinks to 2; a choice of 1 leaves nothing, which
  // becomes null, not an empty list.
  const offered = [{ id: 2 }, { id: 3 }] as VehicleCategory[];
  const state = [
    filterVehicleCategories({ vehicleCategories: chosen }),
    availableFilterCategories({ vehicleCategories: offered }),
  ].reduce(mapReducer, undefined);
  expect(state?.filterVehicleCategories).toEqual(left);
});
