export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** Whether both have the same content at any depth. The order of keys doesn't matter, that of lists does. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  // Each poll compares thousands of vehicles, so these are plain loops that create no garbage.
  if (Array.isArray(a) && Array.isArray(b)) {
    if (a.length !== b.length) return false;
    for (let place = 0; place < a.length; place++) if (!deepEqual(a[place], b[place])) return false;
    return true;
  }
  let count = 0;
  for (const key in a) {
    const one = a[key as keyof typeof a];
    const other = b[key as keyof typeof b];
    if (one === other ? one === undefined && !(key in b) : !deepEqual(one, other)) return false;
    count += 1;
  }
  for (const _ in b) count -= 1;
  return count === 0;
}

/** True for everything without entries, including numbers and booleans. */
export const isEmpty = (value: unknown) => Object.keys(Object(value)).length === 0;

/** An object with fields: neither null nor a list. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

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
