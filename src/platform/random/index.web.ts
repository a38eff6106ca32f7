/*
 * Fills a new array from the browser's cryptographic generator, which also works on pages without
 * https.
 */
import type { RandomBytes } from './types';

export const randomBytes: RandomBytes = (count) => crypto.getRandomValues(new Uint8Array(count));
