const UNSAFE = new Set(['__proto__', 'constructor', 'prototype']);

/** Names that reach into every object: no text from outside becomes such a key of a record. */
export const isUnsafeKey = (key: string) => UNSAFE.has(key);
