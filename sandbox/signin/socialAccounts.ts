import { randomUUID } from 'node:crypto';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';

/** Plays the outside services whose accounts a rider may sign in with. */
export function createSocialAccounts(_world: World) {
  const tokens = new Map<string, { email: string; type: string }>();
  const codes = new Map<string, string>();
  return {
    /** What such a service hands to the app after its own sign-in. */
    signIn(email: string, type: string) {
      const [token, code] = [randomUUID(), randomUUID()];
      tokens.set(token, { email, type });
      codes.set(code, token);
      return { token, code };
    },
    emailOf(token: string, type: string): string {
      const held = tokens.get(token);
      if (held?.type !== type) return refuse(401, 'AUTH050', '', 'This account token is not valid');
      return held.email;
    },
    exchange(code: string): string {
      const token = codes.get(code);
      codes.delete(code);
      return token ?? refuse(401, 'AUTH051', '', 'This authorization code is not valid');
    },
  };
}
