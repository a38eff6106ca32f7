export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** Same content at any depth; the order of keys plays no part, that of lists does. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  // Plain loops that make no lists of keys: each poll compares thousands of vehicles.
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((entry, place) => deepEqual(entry, b[place]));
  }
  let unmatched = 0;
  for (const name in a) {
    const key = name as keyof typeof a;
    if (!deepEqual(a[key], b[key]) || (a[key] === undefined && !(key in b))) return false;
    unmatched += 1;
  }
  for (const _ in b) unmatched -= 1;
  return unmatched === 0;
}

/** True for whatever has no entries, numbers and booleans included. */
export const isEmpty = (value: unknown) => Object.keys(Object(value)).length === 0;

export const isDefine = (value: unknown) => Boolean(value);

/** The first record for each value of the field. */
export function generateArrayWithUniqueObjectsByKey<Item>(list: Item[], field: keyof Item): Item[] {
  const seen = new Set<unknown>();
  return list.filter((item) => {
    const isNew = !seen.has(item[field]);
    seen.add(item[field]);
    return isNew;
  });
}
