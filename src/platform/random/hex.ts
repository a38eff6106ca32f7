import { randomBytes } from '.';

/** Two hex digits for each byte. */
export const randomHex = (byteCount: number) =>
  Array.from(randomBytes(byteCount), (byte) => byte.toString(16).padStart(2, '0')).join('');
