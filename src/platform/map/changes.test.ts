/*
 * Checks which differences between two feature lists `findChanges` reports, and that the order of
 * the lists doesn't matter.
 */
import { findChanges } from './changes';
import type { MapFeature } from './types';

const at = (key: number, longitude: number, item: unknown = {}): MapFeature<never> => ({
  key,
  geometry: { type: 'Point', coordinates: [longitude, 48] },
  item: item as never,
});
const keys = (features: MapFeature[]) => features.map(({ key }) => key);

test('only what the map draws differently counts as a change', () => {
  const before = [at(1, 16), at(2, 16), at(3, 16), { ...at(4, 16), values: { count: '1/2' } }];
  // Key 1 differs only in its item, which isn't drawn. Key 2 moves, key 3 is gone, key 4 has a new
  // value and key 5 is new.
  const after = [
    at(1, 16, { charge: 12 }),
    at(2, 16.1),
    { ...at(4, 16), values: { count: '2/2' } },
    at(5, 16),
  ];
  const { removed, added, changed } = findChanges(before, after);
  expect(removed).toEqual([3]);
  expect(keys(added)).toEqual([5]);
  expect(keys(changed.map(({ to }) => to))).toEqual([2, 4]);
});

test('features are compared by key, whether their order is the same or not', () => {
  const before = [at(1, 16), at(2, 17), at(3, 18)];
  const after = [at(1, 16, { charge: 12 }), at(2, 17.1), at(3, 18)];
  // The same order is compared place by place; the reversed list fails that and takes the way
  // through the index.
  for (const list of [after, [...after].reverse()]) {
    expect(findChanges(before, list)).toEqual({
      removed: [],
      added: [],
      changed: [{ from: before[1], to: after[1] }],
    });
  }
});
