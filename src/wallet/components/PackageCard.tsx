/*
 * Translates a package into the props of an OfferCard: name, prices, discount badge and colours.
 * It holds no state: the selection and the press handler come from the parent and are passed on
 * untouched. A discounted package shows its reduced price and hands over the list price as well.
 */
import { Colors } from '@/core/palette';
import type { Package } from '@/core/records/wallet';
import { asWritten } from '@/core/utils/direction';
import { getDiscountPercentage, getPercentage, getPriceWithCurrency } from '@/core/utils/money';
import { limitTextLength } from '@/core/utils/text';
import { OfferCard } from './OfferCard';
import { usePackageColor } from './usePackageColor';

interface PackageCardProps {
  offer: Package;
  isSelected: boolean;
  onPress(): void;
}

export function PackageCard({ offer, ...choice }: PackageCardProps) {
  const colors = Colors.colors;
  const colorOf = usePackageColor();
  const { price, currency, discounted, discountedPrice, discount, highlight } = offer;
  // An empty name falls back to the code, too.
  const name = offer.name || offer.code;
  const listPrice = getPriceWithCurrency(price, currency, 'unlessWhole');
  // A stored discount wins over one worked out from the two prices. If the result is 0 or NaN, the
  // test percent > 0 fails and the card gets no badge.
  const percent = discount
    ? getPercentage(discount)
    : Number(getDiscountPercentage(price, discountedPrice));
  const active = colorOf('ACTIVE_PACKAGE_BORDER_AND_ICON', colors.SUCCESS);
  const badge = {
    text: asWritten(`-${percent}%`),
    color: colorOf('MOST_POPULAR_LABEL', colors.ORANGE_100),
  };
  // With ??, a discounted price of 0 is kept, and the normal price steps in just where none is
  // set.
  return (
    <OfferCard
      {...choice}
      name={highlight ? limitTextLength(name, 14) : name}
      price={limitTextLength(
        discounted ? getPriceWithCurrency(discountedPrice ?? price, currency) : listPrice,
        15,
      )}
      listPrice={discounted ? listPrice : undefined}
      badge={percent > 0 ? badge : undefined}
      popularColor={highlight ? colorOf('MOST_POPULAR_LABEL', colors.PRIMARY) : undefined}
      borderColor={active}
      tickColor={active}
    />
  );
}
