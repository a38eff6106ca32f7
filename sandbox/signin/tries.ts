import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';

const MOST = 10;
const WITHIN = 15 * 60_000;

/** Counts wrong codes and passwords by what they were for: whoever guesses changes the device at will. */
export function createTries({ clock }: World) {
  const failures = new Map<string, number[]>();
  return {
    /** Refuses even what is right, once there have been too many that were wrong. */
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
