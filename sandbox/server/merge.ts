type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const refusedKeys = new Set(['__proto__', 'constructor', 'prototype']);

/** A new record: objects merge at any depth, everything else (lists too) is replaced. */
export function merge<T extends object>(held: T, change: object): T {
  const merged = { ...held } as Fields;
  for (const [key, value] of Object.entries(change)) {
    if (refusedKeys.has(key)) continue;
    const before = merged[key];
    merged[key] = isFields(before) && isFields(value) ? merge(before, value) : value;
  }
  return merged as T;
}
