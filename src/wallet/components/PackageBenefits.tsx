/*
 * Turns a package into a list of bullet points: the parts of its description, then a line with its
 * value, then its terms. Description and terms both pass through bullets, which drops repeats and
 * unusable entries. The value line is built apart from them because it carries a figure between
 * two texts, and a package whose value is 0 or not set has none.
 */
import type { Package } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency, priceText } from '@/core/utils/money';
import { checkIsStringValid } from '@/core/utils/text';
import { priceToPay } from '@/payments/sources';
import { BenefitBulletPoint } from './BenefitBulletPoint';

function ValueLine({ offer }: { offer: Package }) {
  const { value, currency, discounted } = offer;
  const before = strings(discounted ? 'Packages.get' : 'Packages.enjoyRidingFor');
  // With a discount the line ends in the price to pay. Without one it ends in the word for credit,
  // singular for exactly 1, so 1.5 takes the plural.
  const after = discounted
    ? priceText('Packages.forOnly', { price: priceToPay(offer) }, currency, 'unlessWhole')
    : strings(value === 1 ? 'Packages.credit' : 'Packages.credits');
  return (
    <BenefitBulletPoint
      lead={before}
      figure={getPriceWithCurrency(value, currency, 'unlessWhole')}
      text={after}
    />
  );
}

/**
 * A term that doesn't apply leaves false, undefined or another non-text value in the array, which
 * bullets filters out. The validity needs both its period and its unit. The last text has no
 * condition.
 */
function termsOf({ highlight, redeemLimitByUser = 0, validityPeriod, validityTimeUnit }: Package) {
  return [
    highlight && strings('Packages.mostPopular'),
    redeemLimitByUser > 0 && strings('Packages.redeemLimitByUser', { redeemLimitByUser }),
    validityPeriod &&
      validityTimeUnit &&
      strings('Packages.validityPeriod', {
        validityPeriod,
        validityTimeUnit: validityTimeUnit.toLowerCase(),
      }),
    strings('Packages.packagesDescription'),
  ];
}

/**
 * The text doubles as the React key, so repeats must go first. The caller trims before this, so
 * "a; b;a" becomes "a" and "b".
 */
const bullets = (lines: unknown[]) =>
  [...new Set(lines)]
    .filter(checkIsStringValid)
    .map((text) => <BenefitBulletPoint key={text} text={text} />);

export function PackageBenefits({ offer }: { offer: Package }) {
  return (
    <>
      {bullets(
        String(offer.description ?? '')
          .split(';')
          .map((line) => line.trim()),
      )}
      {offer.value ? <ValueLine offer={offer} /> : null}
      {bullets(termsOf(offer))}
    </>
  );
}
