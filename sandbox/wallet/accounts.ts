import type { Rider } from '../riders/riders.ts';
import type { World } from '../world.ts';
import type { Account, Movement } from './account.ts';
import { sampleAccount } from './sampleAccount.ts';
import { type Held, isCredit, statusOf } from './vouchers.ts';

/**
 * Each rider's vouchers and movements. The balance that the app shows is the rider's own money plus
 * unspent credit. Every change of it is a movement.
 */
export function createAccounts(world: World) {
  const { clock } = world;
  const accounts = new Map<number, Account>();

  const open = (rider: Rider): Account => {
    const cents = rider.balanceInCents;
    return (
      sampleAccount(rider, clock.now()) ?? {
        vouchers: [],
        movements: cents ? [{ type: 'SIGNUP', cents, time: clock.now() }] : [],
      }
    );
  };

  /** The account as it is now. Removes credit that has expired. */
  const of = (rider: Rider): Account => {
    const account = accounts.get(rider.id) ?? open(rider);
    accounts.set(rider.id, account);
    const lapsed = account.vouchers
      .filter(
        (held) => isCredit(held) && held.centsLeft && statusOf(held, clock.now()) === 'EXPIRED',
      )
      .sort(byEnd);
    for (const held of lapsed) {
      const { centsLeft = 0, until = clock.now() } = held;
      account.movements.push({ type: 'CORRECTION', cents: -centsLeft, time: until });
      Object.assign(held, { centsLeft: 0, closedAs: 'EXPIRED' });
    }
    return account;
  };

  /** The vouchers that can be used now, the first to expire first. */
  const usable = (rider: Rider) =>
    of(rider)
      .vouchers.filter((held) => statusOf(held, clock.now()) === 'ACTIVE')
      .sort(byEnd);

  const creditInCents = (rider: Rider) =>
    usable(rider)
      .filter(isCredit)
      .reduce((sum, { centsLeft = 0 }) => sum + centsLeft, 0);

  return {
    of,
    usable,
    creditInCents,
    shownInCents: (rider: Rider) => rider.balanceInCents + creditInCents(rider),

    /** Adds a voucher. If it has credit, adds a movement of this type. */
    give(rider: Rider, held: Held, type: Movement['type']) {
      const { vouchers, movements } = of(rider);
      vouchers.push(held);
      if (isCredit(held)) movements.push({ type, cents: held.cents ?? 0, time: clock.now() });
      return held;
    },
  };
}

const NEVER = Number.MAX_SAFE_INTEGER;
const byEnd = (one: Held, other: Held) => (one.until ?? NEVER) - (other.until ?? NEVER);
