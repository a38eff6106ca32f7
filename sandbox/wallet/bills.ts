import type { AppliedRebate, Rental } from '../../src/core/records/rental.ts';
import type { Rider } from '../riders/riders.ts';
import type { World } from '../world.ts';
import type { Movement } from './account.ts';
import { createAccounts } from './accounts.ts';
import { createMemberships } from './memberships.ts';
import { type Held, isCredit, toCents } from './vouchers.ts';

/** The rental that is paid for, as the balance history names it. */
interface Billed extends Pick<Movement, 'rentalId' | 'rental' | 'vehicleCategoryId'> {
  /** The company pays: none of the rider's own benefits or money is used. */
  isBusiness: boolean;
}

interface Bill {
  price: NonNullable<Rental['price']>;
  appliedRebates: AppliedRebate[];
}

/** How much a voucher's discount or rebate takes off `left`. Uses up one of its rides. */
function lower(held: Held, left: number) {
  if (held.ridesLeft === 0) return 0;
  // In whole hundredths of a percent, so that half a cent is exactly half, and rounds up.
  const share = Math.round((left * Math.round((held.discount ?? 0) * 10_000)) / 10_000);
  const taken = Math.min(left, share || (held.rebateInCents ?? 0));
  if (taken && held.ridesLeft) held.ridesLeft -= 1;
  return taken;
}

/** Pays as much of `left` as the voucher's rest allows. */
function spend(held: Held, left: number) {
  const taken = Math.min(left, held.centsLeft ?? 0);
  if (held.centsLeft) held.centsLeft -= taken;
  return taken;
}

function rowOf(held: Held, cents: number): AppliedRebate {
  const row = { name: held.name, amountGross: cents / 100 };
  if (held.kind === 'MEMBERSHIP') return { type: 'SUBSCRIPTION', ...row };
  if (held.kind === 'CODE') return { type: 'PROMOTION', ...row };
  const voucherable = held.cents === undefined ? {} : { value: held.cents / 100 };
  return { type: 'PACKAGE', ...row, voucherable };
}

/** Pays bills with a pass, then the membership, a code, credit, and the rider's balance. */
export function createBills(world: World) {
  const accounts = world.use(createAccounts);

  const reckon = (rider: Rider, cents: number, billed: Billed, isRide: boolean) => {
    const { isBusiness, ...about } = billed;
    const rows: AppliedRebate[] = [];
    if (isBusiness) return { rows, priceInCents: cents, dueInCents: cents };

    world.use(createMemberships).advance();
    const shownBefore = accounts.shownInCents(rider);
    const usable = accounts.usable(rider);
    let left = cents;
    const take = (held: Held | undefined, ...ways: (typeof lower)[]) => {
      if (!held) return;
      const before = left;
      for (const way of ways) left -= way(held, left);
      if (left < before) rows.push(rowOf(held, before - left));
    };
    const first = (kind: Held['kind']) =>
      usable.find((held) => held.kind === kind && !isCredit(held));

    if (isRide) {
      take(first('PASS'), lower);
      take(first('MEMBERSHIP'), lower, spend);
      take(first('CODE'), lower);
    }
    for (const held of usable.filter(isCredit)) take(held, spend);

    const fromBalance = Math.min(left, rider.balanceInCents);
    rider.balanceInCents -= fromBalance;
    const change = accounts.shownInCents(rider) - shownBefore;
    if (change) {
      const time = world.clock.now();
      accounts.of(rider).movements.push({ type: 'RENTAL', cents: change, time, ...about });
    }
    return { rows, priceInCents: left, dueInCents: left - fromBalance };
  };

  return {
    /** The bill less the rider's benefits, and what is left to charge after the balance. */
    ride(rider: Rider, { price, appliedRebates }: Bill, billed: Billed) {
      const cents = toCents(price.priceGross ?? 0);
      const { rows, priceInCents, dueInCents } = reckon(rider, cents, billed, true);
      const bill: Bill = {
        price: { ...price, priceGross: priceInCents / 100 },
        appliedRebates: [...appliedRebates, ...rows],
      };
      return { bill, dueInCents };
    },

    /** Paid minutes without a ride. Only credit and the balance pay for them. */
    reservation(rider: Rider, gross: number, billed: Billed) {
      const { dueInCents } = reckon(rider, toCents(gross), billed, false);
      return { dueInCents };
    },
  };
}
