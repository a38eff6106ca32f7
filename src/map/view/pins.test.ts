/*
 * Checks how vehicles are grouped into pins and which pin a selected vehicle gets. Small builders
 * create categories and vehicles with just the fields that matter, and `groups` shortens each
 * result to a text such as `2 default: 2`, so that names, counts and order are compared at once.
 */
import type { CategoryAppProperties, Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { groupPins, selectedPinKind } from './pins';

/**
 * `category(5, 'reward')` gets the single property `icon.map.reward`, so it has no picture for
 * promotions.
 */
const category = (id: number, ...pins: string[]): VehicleCategory => ({
  id,
  name: `category ${id}`,
  appProperties: Object.fromEntries(pins.map((pin) => [`icon.map.${pin}`, `${pin}.png`])),
});
/**
 * Deliberately not in order of id, so that the expected order below has to come from sorting.
 */
const categories = [category(7), category(2, 'reward', 'promotion'), category(5, 'reward')];

/**
 * Counts on across all tests, which keeps ids unique.
 */
let id = 0;
const vehicle = (categoryId: number, ...benefits: string[]) =>
  ({ id: ++id, categoryId, benefits, position: { coordinates: [16, 48] } }) as Vehicle;

const groups = (vehicles: Vehicle[], rewardsActive = false, apart: number[] = []) =>
  groupPins({ vehicles, categories, rewardsActive, apart, docked: new Set(['999']) }).map(
    ({ name, vehicles: members }) => `${name}: ${members.length}`,
  );

// Reward wins over promotion while rewards are active. A benefit without a picture in its
// category, or with an unknown category such as 99, falls back to `default`.
test.each([
  [2, ['REWARDED', 'DISCOUNTED'], true, 'reward'],
  [2, ['REWARDED', 'DISCOUNTED'], false, 'promotion'],
  [5, ['DISCOUNTED'], true, 'default'],
  [7, ['REWARDED'], true, 'default'],
  [99, ['REWARDED'], true, 'default'],
])('category %i with %j, rewards %s: %s', (categoryId, benefits, rewardsActive, kind) => {
  expect(groups([vehicle(categoryId, ...benefits)], rewardsActive)).toEqual([
    `${categoryId} ${kind}: 1`,
  ]);
});

test('vehicles are grouped by category and kind of pin, without those that are selected or docked', () => {
  const chosen = vehicle(2);
  const docked = { ...vehicle(2), id: 999 };
  const unknown = vehicle(99);
  const all = [
    unknown,
    vehicle(7),
    vehicle(2, 'DISCOUNTED'),
    vehicle(2),
    vehicle(2),
    chosen,
    docked,
  ];
  // Sorted by category id, then by kind, with the unknown category last although it came first.
  expect(groups(all, false, [chosen.id])).toEqual([
    '2 default: 2',
    '2 promotion: 1',
    '7 default: 1',
    '99 default: 1',
  ]);
  // Without categories there are no groups at all, even though vehicles exist.
  expect(
    groupPins({ vehicles: all, categories: [], rewardsActive: true, apart: [], docked: new Set() }),
  ).toEqual([]);
});

// The last row has a reward picture but no `.active` one, hence `selected`.
test.each<[string[], boolean, CategoryAppProperties, string]>([
  [['REWARDED', 'DISCOUNTED'], true, { 'icon.map.reward.active': '' }, 'reward.active'],
  [['REWARDED', 'DISCOUNTED'], false, { 'icon.map.promotion.active': '' }, 'promotion.active'],
  [['REWARDED'], true, { 'icon.map.reward': '' }, 'selected'],
])('the selected pin of %j, rewards %s', (benefits, rewardsActive, properties, kind) => {
  expect(selectedPinKind({ benefits }, properties, rewardsActive)).toBe(kind);
});
