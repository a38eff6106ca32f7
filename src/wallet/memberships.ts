/*
 * Turns a membership or its plan into texts. The balance and the benefits are read from the
 * customer's membership, while the plan inside it supplies the currency and the limits they are
 * measured against.
 */
import type { CustomerSubscription, Subscription } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getPercentage, priceText } from '@/core/utils/money';
import { kindText } from '@/core/utils/text';

export const intervalName = ({ interval, code }: Subscription) =>
  kindText(`Membership.subscriptionIntervals.${interval}`, interval) || code;

/** What is left of a membership, as rows of title and value. */
export function benefitRows(membership: CustomerSubscription): [string, string][] {
  // A balance of 0 gives a balance row and can also give a benefit row; a missing balance skips
  // the first.
  const { subscription, remainingValueGross: balance, remainingNumberOfRentals: left } = membership;
  const { rentalRebate, discount, numberOfRentals, currency } = subscription;
  const rows: [string, string][] = [];
  if (typeof balance === 'number') {
    const value = priceText('Membership.balanceValue', { value: balance }, currency, 'unlessWhole');
    rows.push([strings('Membership.balance'), value]);
  }
  if (!balance) {
    const title = rentalRebate
      ? priceText('Membership.discount', { value: rentalRebate }, currency, 'unlessWhole')
      : strings(
          'Membership.discount',
          discount ? { value: getPercentage(discount), sign: '%' } : {},
        );
    // With 3 of 10 rentals left this is "3/10". If either number is missing or 0 it stays empty.
    const rides = left && numberOfRentals ? `${left}/${numberOfRentals}` : '';
    if (rentalRebate || discount || rides) rows.push([title.trim(), rides]);
  }
  return rows;
}
