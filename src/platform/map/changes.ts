import type { MapFeature, MapGeometry } from './types';

export type FeatureIndex = ReadonlyMap<string | number, MapFeature<never>>;

export interface FeatureChanges {
  removed: (string | number)[];
  added: MapFeature<never>[];
  /** Still there, with another shape or other values. */
  changed: MapFeature<never>[];
}

export function indexFeatures(features: readonly MapFeature<never>[]): FeatureIndex {
  return new Map(features.map((feature) => [feature.key, feature]));
}

function sameNumbers(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!Array.isArray(a) || !Array.isArray(b) || a.length !== b.length) return false;
  return a.every((entry, index) => sameNumbers(entry, b[index]));
}

function sameGeometry(a: MapGeometry, b: MapGeometry) {
  return a === b || (a.type === b.type && sameNumbers(a.coordinates, b.coordinates));
}

function sameValues(a: MapFeature['values'], b: MapFeature['values']) {
  if (a === b) return true;
  const names = Object.keys({ ...a, ...b });
  return names.every((name) => a?.[name] === b?.[name]);
}

/**
 * What the map has to hear of. A poll usually moves a few vehicles out of thousands, and most
 * of a record (its charge, its price) is nothing that the map draws.
 */
export function findChanges(before: FeatureIndex, after: FeatureIndex): FeatureChanges {
  const changes: FeatureChanges = { removed: [], added: [], changed: [] };
  for (const [key, feature] of after) {
    const known = before.get(key);
    if (!known) changes.added.push(feature);
    else if (
      known !== feature &&
      !(sameGeometry(known.geometry, feature.geometry) && sameValues(known.values, feature.values))
    )
      changes.changed.push(feature);
  }
  if (after.size - changes.added.length < before.size)
    for (const key of before.keys()) if (!after.has(key)) changes.removed.push(key);
  return changes;
}
