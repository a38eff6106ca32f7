/*
 * Sells memberships and keeps at most one for each rider. No timer runs here: advance compares the
 * ends with the clock, and it is called before a membership is read, changed or used for a bill.
 * The membership and the rider's account hold the same voucher object, so bills use up its
 * benefits and a renewal refills it for both.
 */
import type { CustomerSubscription } from '../../src/core/records/wallet.ts';
import { createCharges } from '../payments/charges.ts';
import type { Rider } from '../riders/riders.ts';
import { DAY, iso } from '../server/clock.ts';
import { Refusal, refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createAccounts } from './accounts.ts';
import { type Plan, plans } from './catalogue.ts';
import { amountOf, type Held, toCents, unused } from './vouchers.ts';

interface Membership {
  plan: Plan;
  renews: boolean;
  /** Has the membership's end and what is left of its benefits. */
  voucher: Held & { until: number };
}

/** When the interval that begins at `from` is over. */
export function endOf(interval: Plan['interval'], from: number): number {
  if (interval === 'DAILY') return from + DAY;
  if (interval === 'WEEKLY') return from + 7 * DAY;
  const date = new Date(from);
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
  // Bought on 20 March, the membership ends on 1 April at midnight UTC. The shorter first interval
  // costs the full price.
  if (interval === 'FIRST_OF_MONTH') return Date.UTC(year, month + 1);
  if (interval === 'FIRST_OF_YEAR') return Date.UTC(year + 1, 0);
  // May go past 11, which Date.UTC carries into the next year: from December, 12 is January.
  const next = month + (interval === 'YEARLY' ? 12 : 1);
  // A month after 31 January is the end of February.
  const lastDay = new Date(Date.UTC(year, next + 1, 0)).getUTCDate();
  // From 31 January, 10:00 UTC, the day is the smaller of 31 and 28 in a common year, and the
  // remainder adds the ten hours again.
  return Date.UTC(year, next, Math.min(date.getUTCDate(), lastDay)) + (from % DAY);
}

/**
 * none → renewing ⇄ cancelled. At its end a renewing membership is charged and refilled; a cancelled
 * one, or one whose charge fails, is over.
 */
export function createMemberships(world: World) {
  const { clock, settings } = world;
  const memberships = new Map<Rider, Membership>();

  const plansOf = (branchId: number): Plan[] => {
    const { subscriptions } = settings.get('user.accounts') as {
      subscriptions?: { active?: boolean };
    };
    // Without active subscriptions in the settings, or without plans for the branch, the list is
    // empty.
    return (subscriptions?.active && plans[branchId]) || [];
  };

  const charge = (rider: Rider, { price, name }: Plan) =>
    world
      .use(createCharges)
      .pay(rider, { amountInCents: toCents(price), purpose: 'MEMBERSHIP', title: name });

  const renew = (rider: Rider, { plan, voucher }: Membership) => {
    try {
      charge(rider, plan);
    } catch (error) {
      // A refused payment ends the membership. Any other error goes on to the caller and leaves
      // the membership as it was.
      if (error instanceof Refusal) return false;
      throw error;
    }
    // Counts from the old end, not from now, so a late call leaves no gap between intervals.
    const from = voucher.until;
    // Changes the voucher in place, because a new object would leave the account with the old one.
    Object.assign(voucher, unused(plan), { from, until: endOf(plan.interval, from) });
    return true;
  };

  /** Renews or ends the memberships whose time is over. */
  const advance = () => {
    for (const [rider, membership] of memberships) {
      // Several intervals can have passed since the last call. A weekly membership that ended 15
      // days ago is charged three times, and then ends in six days.
      while (membership.voucher.until <= clock.now()) {
        if (membership.renews && renew(rider, membership)) continue;
        memberships.delete(rider);
        break;
      }
    }
  };

  const heldBy = (rider: Rider) => {
    advance();
    return memberships.get(rider);
  };

  const describe = ({ plan, renews, voucher }: Membership): CustomerSubscription => ({
    subscription: plan,
    autoRenewal: renews ? 'ACTIVE' : 'CANCELED',
    validUntil: iso(voucher.until),
    remainingValueGross: amountOf(voucher.centsLeft),
    remainingNumberOfRentals: voucher.ridesLeft,
  });

  return {
    advance,
    plansOf,

    of(rider: Rider): CustomerSubscription[] {
      const held = heldBy(rider);
      return held ? [describe(held)] : [];
    },

    buy(rider: Rider, code: string) {
      // The request names no branch, so the plans of all branches are searched.
      const plan =
        Object.keys(plans)
          .flatMap((branchId) => plansOf(Number(branchId)))
          .find((plan) => plan.code === code) ??
        refuse(404, 'W101', 'This membership is not sold here.');
      if (heldBy(rider)) refuse(409, 'W301', 'You are a member already.');
      // Comes before the voucher is made, so a charge that throws leaves neither benefits nor a
      // membership.
      charge(rider, plan);
      const from = clock.now();
      const until = endOf(plan.interval, from);
      const voucher = {
        kind: 'MEMBERSHIP' as const,
        code,
        name: plan.name,
        from,
        until,
        ...unused(plan),
      };
      world.use(createAccounts).give(rider, voucher, 'PACKAGE');
      const membership = { plan, renews: true, voucher };
      memberships.set(rider, membership);
      return describe(membership);
    },

    setRenewal(rider: Rider, code: string, renews: boolean) {
      const held = heldBy(rider);
      // Also catches a rider without a membership, whose code is undefined here, so held is set
      // from here on.
      if (held?.plan.code !== code) return refuse(404, 'W302', 'You have no such membership.');
      held.renews = renews;
      return describe(held);
    },
  };
}
