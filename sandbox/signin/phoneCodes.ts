import { randomInt } from 'node:crypto';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createTries } from './tries.ts';

const goodFor = 10 * 60_000;
const pauseBetween = 30_000;

/** Sign-in codes by text message: a new one voids the one before. Numbers come as `plainPhone` gives them. */
export function createPhoneCodes(world: World) {
  const { clock, outbox, tenant } = world;
  const tries = world.use(createTries);
  const codes = new Map<string, { code: string; sentAt: number }>();
  /** The branch that came with each number's first request. Repeated ones name the main branch. */
  const branchIds = new Map<string, unknown>();
  return {
    send(phone: string, branchId: unknown) {
      const held = codes.get(phone);
      if (held && clock.now() - held.sentAt < pauseBetween) {
        refuse(429, 'AUTH203', 'We have just sent you a code. Please give it a moment to arrive.');
      }
      // The zero in front shows whether an app keeps it, and tells the code from any id in a log.
      const code = `0${String(randomInt(1000)).padStart(3, '0')}`;
      codes.set(phone, { code, sentAt: clock.now() });
      if (!branchIds.has(phone)) branchIds.set(phone, branchId);
      const text = `${code} is your ${tenant.name} code. It is good for 10 minutes.`;
      outbox.send({ kind: 'sms', to: phone, subject: '', text, code });
    },
    redeem(phone: string, code: string) {
      const held = codes.get(phone);
      tries.demandPatience(phone);
      if (!held || clock.now() - held.sentAt > goodFor || held.code !== code) {
        tries.fail(phone);
        refuse(401, 'AUTH204', 'This code is wrong or no longer valid.');
      }
      codes.delete(phone);
      const branchId = branchIds.get(phone);
      branchIds.delete(phone);
      return { branchId };
    },
  };
}
