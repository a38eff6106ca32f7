/*
 * Translates a membership plan into the props of an OfferCard, with its interval as the name.
 * Selection stays with the parent, which passes in the flag and the handler.
 */
import { Colors, staticColors } from '@/core/palette';
import type { Subscription } from '@/core/records/wallet';
import { getPriceWithCurrency } from '@/core/utils/money';
import { limitTextLength } from '@/core/utils/text';
import { intervalName } from '../memberships';
import { OfferCard } from './OfferCard';
import { usePackageColor } from './usePackageColor';

interface SubscriptionCardProps {
  plan: Subscription;
  isSelected: boolean;
  selectSubscription(): void;
}

export function SubscriptionCard({ plan, isSelected, selectSubscription }: SubscriptionCardProps) {
  const colors = Colors.colors;
  const colorOf = usePackageColor();
  // Border, tick and popular mark ask for the same named colour and differ just in the fallback
  // they bring along.
  const active = (fallback: string) => colorOf('ACTIVE_MEMBERSHIP_BORDER_AND_ICON', fallback);
  // Without a highlight popularColor is undefined, so a plain plan hands over no colour for it.
  return (
    <OfferCard
      name={intervalName(plan)}
      price={limitTextLength(getPriceWithCurrency(plan.price, plan.currency, 'unlessWhole'), 14)}
      popularColor={plan.highlight ? active(staticColors.SUCCESS) : undefined}
      isSelected={isSelected}
      borderColor={active(colors.SUCCESS)}
      tickColor={active(colors.SUCCESS_100)}
      onPress={selectSubscription}
    />
  );
}
