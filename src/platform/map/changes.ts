import type { MapFeature, MapGeometry } from './types';

interface FeatureChanges {
  removed: (string | number)[];
  added: MapFeature[];
  /** Still there, with another shape or other values. */
  changed: { from: MapFeature; to: MapFeature }[];
}

export function indexFeatures(features: readonly MapFeature[]) {
  const index = new Map<MapFeature['key'], MapFeature>();
  for (const feature of features) index.set(feature.key, feature);
  return index;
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

const sameLook = (a: MapFeature, b: MapFeature) =>
  a === b || (sameGeometry(a.geometry, b.geometry) && sameValues(a.values, b.values));

/**
 * The changed features of two lists with the same keys in the same order, which need no index. Undefined for other
 * lists.
 */
function changedInPlace(before: readonly MapFeature[], after: readonly MapFeature[]) {
  if (before.length !== after.length) return undefined;
  const changed: FeatureChanges['changed'] = [];
  const isInPlace = after.every((feature, place) => {
    const known = before[place];
    if (known?.key !== feature.key) return false;
    if (!sameLook(known, feature)) changed.push({ from: known, to: feature });
    return true;
  });
  return isInPlace ? changed : undefined;
}

/**
 * Finds the changes that the map draws. A poll usually moves a few of thousands of vehicles, and most fields of a
 * record (its charge, its price) are not drawn.
 */
export function findChanges(
  before: readonly MapFeature[],
  after: readonly MapFeature[],
): FeatureChanges {
  const changed = changedInPlace(before, after);
  if (changed) return { removed: [], added: [], changed };
  const changes: FeatureChanges = { removed: [], added: [], changed: [] };
  const [known, wanted] = [indexFeatures(before), indexFeatures(after)];
  for (const [key, feature] of wanted) {
    const old = known.get(key);
    if (!old) changes.added.push(feature);
    else if (!sameLook(old, feature)) changes.changed.push({ from: old, to: feature });
  }
  if (wanted.size - changes.added.length < known.size)
    for (const key of known.keys()) if (!wanted.has(key)) changes.removed.push(key);
  return changes;
}

export function looksTheSame(before: readonly MapFeature[], after: readonly MapFeature[]) {
  const { removed, added, changed } = findChanges(before, after);
  return removed.length + added.length + changed.length === 0;
}
