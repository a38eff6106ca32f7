import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';

const MOST = 10;
const WITHIN = 15 * 60_000;

/** Counts wrong codes and passwords by phone number or e-mail address, whatever the device. */
export function createTries({ clock }: World) {
  const failures = new Map<string, number[]>();
  return {
    /** After too many wrong tries, refuses the right one, too. */
    demandPatience(name: string) {
      const recent = (failures.get(name) ?? []).filter((at) => clock.now() - at < WITHIN);
      failures.set(name, recent);
      if (recent.length >= MOST) {
        refuse(429, 'AUTH002', 'That was wrong too often. Please try again in 15 minutes.');
      }
    },
    fail: (name: string) => void failures.get(name)?.push(clock.now()),
  };
}
