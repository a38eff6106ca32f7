import { sha256 } from 'js-sha256';
import { buildValues } from '@/platform/buildValues';
import { now } from '../client/clock';

export interface Signature {
  signature: string;
  timestamp: number;
}

/** Whole seconds. */
export const generateTimestamp = () => Math.trunc(now() / 1000);

/**
 * Signs a request that goes out before anybody is signed in. `value` is signed exactly as the request carries it; each
 * request gets a pair of its own.
 */
export function generateSignatureHash(value: string): Signature {
  const key = buildValues.REQUEST_SIGNING_KEY;
  const timestamp = generateTimestamp();
  // Not the browser's own hash function, which works only on https and localhost.
  return { signature: sha256(`${key}${timestamp}${value}${key}`), timestamp };
}
