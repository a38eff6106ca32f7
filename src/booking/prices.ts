/*
 * Turns the backend's prices into the texts of the booking flow: a card's price line, the
 * summary's block and the rows of an extra. Card and summary read the distance price through the
 * same helper, and shownPrice tells them whether the amount is gross, which decides the VAT label.
 * A missing price yields an empty text instead of a bare label, so callers can render the results
 * as they are.
 */
import { UNITS_SHORT } from '@/core/constants';
import type { AvailableCategory } from '@/core/records/booking';
import type { RentalAddition } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { getGrossNetPrice, priceText, shownPrice, sumOf } from '@/core/utils/money';
import { kindText } from '@/core/utils/text';

type Offer = Partial<AvailableCategory>;

function distanceOf({ pricing }: Offer) {
  // A rate or an included distance of 0 is treated as absent. The distance becomes a string, so
  // that an empty one can serve as "none" both in conditions and as a text.
  const { rate, unit } = pricing?.distancePrice ?? {};
  return {
    rate: rate?.rate || undefined,
    included: rate?.included ? String(rate.included) : '',
    unit: UNITS_SHORT[unit ?? 'KILOMETERS'],
  };
}

/** A card's price line, with the amount as the backend sends it, and the note after it. */
export function offerTexts(offer: Offer): { line: string; note?: string } {
  const { currency } = offer;
  const { rate, included, unit } = distanceOf(offer);
  const { amount, isGross } = shownPrice(offer);
  const price = priceText('Bookings.price', { price: amount }, currency, 'asSent');
  // Without a price this stays empty, so no VAT label stands alone.
  const start = price && price + strings(isGross ? 'Bookings.inclVat' : 'Bookings.exclVat');
  // With an included distance, the rate applies only beyond it and therefore goes into the note.
  if (included) {
    const values = { rate, included, unit };
    return {
      line: start + strings('Bookings.includedDistance', values),
      note: priceText('Bookings.includedAdditionalInfo', values, currency, 'asSent'),
    };
  }
  return {
    line: start + priceText('Bookings.distancePrice', { price: rate, unit }, currency, 'asSent'),
  };
}

/** The summary's price block. Each amount and the total are rounded separately. */
export function summaryTexts(offer: Offer, additions: RentalAddition[]) {
  const { currency } = offer;
  const { rate, included, unit } = distanceOf(offer);
  const textOf = (price?: number) => priceText('Bookings.price', { price }, currency);
  // Unlike a card, the summary leaves gross amounts unlabelled.
  const vat = shownPrice(offer).isGross ? '' : strings('Bookings.exclVat');
  const lines = [
    { label: strings('Bookings.summary.bookingPrice'), amount: getGrossNetPrice(offer) },
    ...additions.map(({ name, code, price, pricingInformation }) => ({
      label: name || code,
      amount: getGrossNetPrice(pricingInformation?.estimation) ?? price ?? 0,
    })),
  ];
  // Adds the raw amounts, not the rounded texts, so it can differ from the visible lines: two
  // amounts of 1.004 each show as 1.00, but their total as 2.01.
  const total = textOf(sumOf(lines.map(({ amount }) => amount)));
  return {
    lines: lines.map(({ label, amount }) => ({ label, text: textOf(amount) })),
    total: total && total + vat,
    rate: priceText('Bookings.summaryDistancePrice', { price: rate, unit }, currency, 'asSent'),
    included: included && strings('Bookings.summaryIncludedDistance', { included, unit }),
  };
}

/**
 * A part that is missing here still gets its row, but without a label.
 */
const PART_LABELS: Record<string, string> = {
  unlock: 'Bookings.additionsPricingInformation.rental',
  driving: 'Bookings.additionsPricingInformation.driving',
  parking: 'Bookings.additionsPricingInformation.parking',
  reservation: 'Bookings.additionsPricingInformation.reservation',
  estimation: 'Bookings.additionsPricingInformation.estimation',
};

/** For a tenant without a currency sign: an empty one would be replaced by the branch's currency. */
const NO_SIGN = ' ';

/** A line for each part of an extra that costs something; a single part needs no label. */
export function getAdditionPrice(addition: RentalAddition, sign: string): string[] {
  // Rows keep the order of the parts in the data, not that of PART_LABELS.
  const rows = Object.entries(addition.pricingInformation ?? {}).flatMap(([part, price]) => {
    const amount = getGrossNetPrice(price);
    // Drops parts whose price is missing, zero or negative.
    if (!amount || amount < 0) return [];
    const unit = price?.timeUnit;
    const per = unit ? ` / ${kindText(`RentalPriceSlots.timeUnitsPoints.${unit}`, unit)}` : '';
    const text = priceText(
      'Bookings.additionsPricingInformation.price',
      { price: amount },
      sign || NO_SIGN,
    );
    return { label: PART_LABELS[part], text: text + per };
  });
  // Counts the rows that are left: an unlock price of 0 beside an estimate of 12 gives the bare
  // amount.
  return rows.map(({ label, text }) =>
    label && rows.length > 1 ? `${strings(label)}: ${text}` : text,
  );
}
