import type { CustomerSubscription, Subscription } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { amountText, getCurrency, getPercentage } from '@/core/utils/money';

export const intervalName = ({ interval }: Subscription) =>
  strings(`Membership.subscriptionIntervals.${interval}`);

/** What is left of a membership, as rows of title and value. One with a spent balance has both. */
export function benefitRows(membership: CustomerSubscription): [string, string][] {
  const { subscription, remainingValueGross: balance, remainingNumberOfRentals: left } = membership;
  const { rentalRebate, discount, numberOfRentals } = subscription;
  const currency = getCurrency(subscription.currency);
  const rows: [string, string][] = [];
  if (typeof balance === 'number') {
    const value = strings('Membership.balanceValue', {
      value: amountText(balance, 'unlessWhole'),
      currency,
    });
    rows.push([strings('Membership.balance'), value]);
  }
  if (!balance) {
    const figure = rentalRebate
      ? { value: amountText(rentalRebate, 'unlessWhole'), sign: currency }
      : { value: discount ? getPercentage(discount) : '', sign: '%' };
    const rides = left && numberOfRentals ? `${left}/${numberOfRentals}` : '';
    rows.push([strings('Membership.discount', figure), rides]);
  }
  return rows;
}
