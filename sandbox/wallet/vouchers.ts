import type { Voucher } from '../../src/core/records/wallet.ts';
import { CURRENCY } from '../city/catalogue.ts';
import { iso } from '../server/clock.ts';

export const toCents = (amount: number) => Math.round(amount * 100);

/** A voucher as the sandbox keeps it. A missing field means no limit, or no such benefit. */
export interface Held {
  kind: 'CREDIT' | 'PASS' | 'MEMBERSHIP' | 'CODE';
  /** Of the package, pass, plan or promotion. */
  code: string;
  name?: string;
  from: number;
  until?: number;
  discount?: number;
  rebateInCents?: number;
  cents?: number;
  centsLeft?: number;
  rides?: number;
  ridesLeft?: number;
  /** A status that no longer changes. */
  closedAs?: Voucher['status'];
}

export interface Benefits {
  value?: number;
  discount?: number;
  rentalRebate?: number;
  /** 0 is no limit. */
  numberOfRentals?: number;
}

/** The benefits of an offer, nothing of them used yet. */
export const unused = ({ value, discount, rentalRebate, numberOfRentals }: Benefits) => ({
  discount,
  rebateInCents: rentalRebate ? toCents(rentalRebate) : undefined,
  cents: value ? toCents(value) : undefined,
  centsLeft: value ? toCents(value) : undefined,
  rides: numberOfRentals || undefined,
  ridesLeft: numberOfRentals || undefined,
});

/** Counts towards the shown balance; a membership's balance stands apart. */
export const isCredit = ({ kind, cents }: Held) => kind !== 'MEMBERSHIP' && cents !== undefined;

export function statusOf(held: Held, now: number): Voucher['status'] {
  if (held.closedAs) return held.closedAs;
  const lowersRides = (held.discount || held.rebateInCents) && held.ridesLeft !== 0;
  if (!lowersRides && !held.centsLeft) return 'USED_UP';
  return held.until !== undefined && held.until <= now ? 'EXPIRED' : 'ACTIVE';
}

export const amountOf = (cents?: number) => (cents === undefined ? undefined : cents / 100);

export const describeVoucher = (held: Held, now: number): Voucher => ({
  name: held.name,
  voucherableCode: held.code,
  validFrom: iso(held.from),
  validUntil: held.until === undefined ? undefined : iso(held.until),
  status: statusOf(held, now),
  discount: held.discount,
  rentalRebate: amountOf(held.rebateInCents),
  valueGross: amountOf(held.cents),
  remainingValueGross: amountOf(held.centsLeft),
  numberOfRentals: held.rides,
  remainingNumberOfRentals: held.ridesLeft,
  currency: CURRENCY,
});
