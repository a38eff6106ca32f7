import { createHash, randomBytes } from 'node:crypto';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import type { NewSource } from './cards.ts';

export const refuseSpent = () =>
  refuse(409, 'P104', 'This payment step is no longer valid. Please start again.');

/** A name that nobody can guess. */
export const secretName = (kind: string) => `${kind}_${randomBytes(18).toString('hex')}`;

/** Tokens that were made elsewhere, on the phone or by Apple: each is good once. */
export function createSpentTokens(world: World) {
  const spent = new Set<string>();
  const spend = (token: string) => {
    // A token may hold a card, so only its hash stays.
    const hash = createHash('sha256').update(token).digest('hex');
    if (spent.has(hash)) refuseSpent();
    spent.add(hash);
  };

  return {
    spend,
    /** Makes up a card: only Apple could read the real one. */
    spendApplePay(token: unknown, owner: string): NewSource {
      spend(transactionOf(token) ?? refuse(400, 'P103', 'Apple Pay did not confirm this payment.'));
      const expYear = new Date(world.clock.now()).getUTCFullYear() + 4;
      return { type: 'CARD', brand: 'visa_applepay', last4: '9012', expMonth: 12, expYear, owner };
    },
  };
}

function transactionOf(token: unknown): string | undefined {
  try {
    const { version, data, signature, header } = JSON.parse(String(token));
    const id = header.transactionId;
    return version && data && signature && id && typeof id === 'string' ? id : undefined;
  } catch {
    return undefined;
  }
}
