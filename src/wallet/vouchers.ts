/*
 * Turns a voucher into the texts shown for it: a name, a line for a purchase, a line for a code
 * and the texts of a sheet. The builders read the same optional fields and share the test for a
 * trip count, but each ranks rebate, remaining value and discount in its own way, so a change to
 * one order doesn't reach the others. Expiry and the days left are measured against the shared
 * clock.
 */
import dayjs from 'dayjs';
import { now } from '@/core/client/clock';
import type { Voucher } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getPercentage, getPriceWithCurrency, priceText } from '@/core/utils/money';
import { kindText } from '@/core/utils/text';

/** Backends may leave out the name. */
export const voucherName = ({ name, voucherableCode }: Voucher) => name || voucherableCode;

/**
 * A missing or unreadable date parses to NaN, which compares as false, so such a voucher doesn't
 * expire. At the exact instant of `validUntil` it already has.
 */
export const isExpired = ({ validUntil }: Voucher) => Date.parse(validUntil ?? '') <= now();

/**
 * Both counts are needed, and `typeof` lets 0 through, so 0 of 10 is still a voucher for trips.
 */
const isForTrips = ({ numberOfRentals, remainingNumberOfRentals }: Voucher) =>
  typeof numberOfRentals === 'number' && typeof remainingNumberOfRentals === 'number';

const trips = (voucher: Voucher) =>
  `${voucher.remainingNumberOfRentals}/${voucher.numberOfRentals}`;

/**
 * The first truthy field wins. A remaining value of 0 is passed over, so a discount beside it
 * still gets its text.
 */
function benefitOf({ rentalRebate, remainingValueGross, discount, currency }: Voucher) {
  const worded = (key: string, value: number) => priceText(key, { value }, currency, 'unlessWhole');
  if (rentalRebate) return worded('Vouchers.rentalDiscountVoucher', rentalRebate);
  if (remainingValueGross) return worded('Vouchers.rentalRemainingVoucher', remainingValueGross);
  return discount ? strings('Vouchers.discountVoucher', { discount: getPercentage(discount) }) : '';
}

/** The line of a purchase's voucher: "3/10 trips, €2 off each trip". */
export function voucherLine(voucher: Voucher): string {
  const info = benefitOf(voucher);
  if (!isForTrips(voucher)) return info;
  return `${trips(voucher)} ${strings('Vouchers.voucherDescription', { info })}`;
}

/** The line of a code's voucher: "3/10 trips discount 20%". */
export function promotionLine(voucher: Voucher): string {
  const { rentalRebate, remainingValueGross, discount, currency } = voucher;
  const amount = rentalRebate || remainingValueGross;
  const value = amount
    ? getPriceWithCurrency(amount, currency, 'unlessWhole')
    : `${getPercentage(discount ?? 0)}%`;
  // Returns before the trips are looked at, so this line carries no count.
  if (remainingValueGross) return `${value} ${strings('Promotions.remaining')}`;
  // With 0 trips left the count is dropped here, while `voucherLine` would still show 0/10.
  const left =
    isForTrips(voucher) && voucher.remainingNumberOfRentals
      ? `${trips(voucher)} ${strings('Promotions.trips')}`
      : '';
  if (discount) return `${left} ${strings('Promotions.discount')} ${value}`;
  return rentalRebate ? `${left} ${value} ${strings('Promotions.offEachRental')}` : left;
}

/** The texts of a voucher's sheet. */
export function voucherDetails(voucher: Voucher) {
  const { discount, currency, status, valueGross, rentalRebate, remainingValueGross } = voucher;
  const price = (amount: number | undefined) => getPriceWithCurrency(amount, currency);
  const initial = price(valueGross) || price(rentalRebate);
  // Ordered by rank. The 0 of a used-up voucher stands before `valueGross`, so one that began with
  // €5 reads €0.00.
  const worth = [
    remainingValueGross,
    rentalRebate,
    status === 'USED_UP' ? 0 : undefined,
    valueGross,
  ];
  // Searches the formatted texts and not the amounts, because 0 is falsy but "€0.00" isn't.
  const money = worth.map(price).find(Boolean) ?? '';
  // A discount outranks money as the value, and expiry outranks the stored status: an ACTIVE
  // voucher past its end reads as expired.
  return {
    description:
      isForTrips(voucher) || discount
        ? strings('Subscriptions.discountOnEachRental')
        : initial && strings('Subscriptions.initialValueDescription', { value: initial }),
    remainingRides: isForTrips(voucher)
      ? strings('Subscriptions.remainingNumberOfTrips', { ...voucher })
      : '',
    value: discount ? `${getPercentage(discount)}%` : money,
    status: isExpired(voucher)
      ? strings('Vouchers.expired')
      : status && kindText(`Subscriptions.status.${status}`, status),
  };
}

/** Whole days. */
export const validityOf = (from: string, until: string) => ({
  length: dayjs(until).diff(from, 'day'),
  left: Math.max(0, dayjs(until).diff(now(), 'day')),
});
