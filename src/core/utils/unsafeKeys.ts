const UNSAFE = new Set(['__proto__', 'constructor', 'prototype']);

/** Keys that can change what all objects inherit. No text from outside may become such a key. */
export const isUnsafeKey = (key: string) => UNSAFE.has(key);
