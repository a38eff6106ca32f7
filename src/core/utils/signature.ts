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
 * Vouches for a request that goes out before anybody is signed in. `value` is signed exactly as the
 * request carries it; each request makes a pair of its own.
 */
export function generateSignatureHash(value: string): Signature {
  const key = buildValues.REQUEST_SIGNING_KEY;
  const timestamp = generateTimestamp();
  // Not the platform's own digest: browsers offer that on https and localhost only.
  return { signature: sha256(`${key}${timestamp}${value}${key}`), timestamp };
}
