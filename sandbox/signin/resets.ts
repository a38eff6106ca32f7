/*
 * Keeps pending password links in memory: `begin` files the rider under a random token, and `end`
 * trades the token back for that rider.
 */
import { randomBytes } from 'node:crypto';
import type { Rider } from '../riders/riders.ts';
import type { World } from '../world.ts';

const goodFor = 60 * 60_000;

/** Links for a new password, good for an hour and one use. */
export function createResets({ clock }: World) {
  const begun = new Map<string, { rider: Rider; at: number }>();
  return {
    begin(rider: Rider): string {
      const token = randomBytes(24).toString('base64url');
      begun.set(token, { rider, at: clock.now() });
      return token;
    },
    end(token: string): Rider | undefined {
      const held = begun.get(token);
      // Deleted before the age check, so even an expired link is forgotten.
      begun.delete(token);
      return held && clock.now() - held.at <= goodFor ? held.rider : undefined;
    },
  };
}
