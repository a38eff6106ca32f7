import { createHash, timingSafeEqual } from 'node:crypto';
import type { World } from '../world.ts';
import { refuse } from './refusal.ts';

const freshSeconds = 5 * 60;

/**
 * Requests that reach the backend before a sign-in prove that they come from the app: they carry
 * the time and a hash over the shared constant, that time and the value in question.
 */
export function checkSignature(world: World, query: unknown, value: string) {
  const { timestamp = '', signature = '' } = query as Record<string, string | undefined>;
  const due = createHash('sha256')
    .update(`${world.signingKey}${timestamp}${value}${world.signingKey}`)
    .digest();
  const given = /^[0-9a-f]{64}$/.test(signature) ? Buffer.from(signature, 'hex') : undefined;
  const fresh = Math.abs(world.clock.now() / 1000 - Number(timestamp)) <= freshSeconds;
  if (!/^\d+$/.test(timestamp) || !fresh || !given || !timingSafeEqual(given, due)) {
    refuse(401, 'AUTH020', '', 'The signature of the request is wrong or too old');
  }
}
