export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** Same content at any depth; the order of keys plays no part, that of lists does. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  const keys = Object.keys(a) as (keyof typeof a)[];
  if (keys.length !== Object.keys(b).length) return false;
  // A plain loop: each poll compares thousands of vehicles.
  for (const key of keys) {
    if (!Object.hasOwn(b, key) || !deepEqual(a[key], b[key])) return false;
  }
  return true;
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
