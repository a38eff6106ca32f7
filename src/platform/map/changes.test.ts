import { findChanges, indexFeatures } from './changes';
import type { MapFeature } from './types';

const at = (key: number, longitude: number, item: unknown = {}): MapFeature<never> => ({
  key,
  geometry: { type: 'Point', coordinates: [longitude, 48] },
  item: item as never,
});
const keys = (features: MapFeature<never>[]) => features.map(({ key }) => key);

test('only what the map draws differently counts as a change', () => {
  const before = [at(1, 16), at(2, 16), at(3, 16), { ...at(4, 16), values: { count: '1/2' } }];
  const after = [
    at(1, 16, { charge: 12 }),
    at(2, 16.1),
    { ...at(4, 16), values: { count: '2/2' } },
    at(5, 16),
  ];
  const { removed, added, changed } = findChanges(indexFeatures(before), indexFeatures(after));
  expect(removed).toEqual([3]);
  expect(keys(added)).toEqual([5]);
  expect(keys(changed)).toEqual([2, 4]);
});
