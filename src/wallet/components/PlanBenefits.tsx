/*
 * Lists what a membership includes under a heading, one bullet point for each benefit the plan
 * has. The optional lines come from the plan's own fields, and two fixed texts close the list
 * whatever the plan holds.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Subscription } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getPercentage, getPriceWithCurrency, priceText } from '@/core/utils/money';
import { Text } from '@/ui/components/Text';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BenefitBulletPoint } from './BenefitBulletPoint';

export function PlanBenefits({ plan }: { plan: Subscription }) {
  const s = pageStyles(Colors.colors);
  const { description, rentalRebate, value, discount, numberOfRentals, currency } = plan;
  // The plan's own description wins, and the rebate text is built just when that is missing or
  // empty. With neither, the summary is falsy and its line is left out.
  const summary =
    description ||
    (rentalRebate &&
      priceText('Membership.rentalRebate', { rentalRebate }, currency, 'unlessWhole'));
  const credit = strings(value === 1 ? 'Membership.credit' : 'Membership.credits');
  const line = (text: string, figure?: string) => (
    <BenefitBulletPoint figure={figure} text={text} />
  );
  // The conditions end in null instead of using &&, because a value of 0 would otherwise be
  // rendered as a bare number outside a Text, which React Native doesn't allow. So a value,
  // discount or rental count of 0 gives no line.
  return (
    <View style={s.inset}>
      <Text accessibilityRole="header" style={[s.caption, { marginVertical: 10 }]}>
        {strings('Membership.membershipIncludes')}
      </Text>
      {summary ? line(summary) : null}
      {value
        ? line(
            strings('Membership.creditsToRideVehicles', { credit }),
            getPriceWithCurrency(value, currency, 'unlessWhole'),
          )
        : null}
      {discount ? line(strings('Membership.discountOnRides'), `${getPercentage(discount)}%`) : null}
      {numberOfRentals
        ? line(strings('Membership.benefitsOfMembership', { numberOfRentals }))
        : null}
      {line(strings('Membership.noMinimumMembership'))}
      {line(strings('Membership.purchasedFundsText'))}
    </View>
  );
}
