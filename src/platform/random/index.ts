import { getRandomValues } from 'expo-crypto';
import type { RandomBytes } from './types';

// Not the kit's getRandomBytes: that falls back to Math.random while a debugger is attached.
export const randomBytes: RandomBytes = (count) => getRandomValues(new Uint8Array(count));
