import { Colors, staticColors } from '@/core/palette';
import type { Subscription } from '@/core/records/wallet';
import { limitTextLength } from '@/core/utils/text';
import { priceText } from '../figures';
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
  const active = (fallback: string) => colorOf('ACTIVE_MEMBERSHIP_BORDER_AND_ICON', fallback);
  return (
    <OfferCard
      name={intervalName(plan)}
      price={limitTextLength(priceText(plan.price, plan.currency), 14)}
      popularColor={plan.highlight ? active(staticColors.SUCCESS) : undefined}
      isSelected={isSelected}
      borderColor={active(colors.SUCCESS)}
      tickColor={active(colors.SUCCESS_100)}
      onPress={selectSubscription}
    />
  );
}
