import { UNITS_SHORT } from '@/core/constants';
import type { AvailableCategory } from '@/core/records/booking';
import type { RentalAddition } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { amountText, getCurrency } from '@/core/utils/money';

type Offer = Partial<AvailableCategory>;

const amountOf = (offer: Offer, isGross: boolean) =>
  (isGross ? offer.grossPrice : offer.netPrice) ?? 0;

function distanceOf({ pricing, currency }: Offer) {
  const { rate, unit } = pricing?.distancePrice ?? {};
  return {
    currency: getCurrency(currency),
    rate: rate?.rate ?? 0,
    included: rate?.included ?? 0,
    unit: UNITS_SHORT[unit ?? 'KILOMETERS'],
  };
}

/** The price line of a card, with the amount as the backend gives it, and the note behind it. */
export function offerTexts(offer: Offer, isGross: boolean): { line: string; note?: string } {
  const distance = distanceOf(offer);
  const { currency, rate, included, unit } = distance;
  const price =
    strings('Bookings.price', { currency, price: amountOf(offer, isGross) }) +
    strings(isGross ? 'Bookings.inclVat' : 'Bookings.exclVat');
  if (included) {
    const line = price + strings('Bookings.includedDistance', distance);
    return { line, note: strings('Bookings.includedAdditionalInfo', distance) };
  }
  const perUnit = rate ? strings('Bookings.distancePrice', { currency, price: rate, unit }) : '';
  return { line: price + perUnit };
}

/** The summary's price block. Each amount and the total are rounded by themselves. */
export function summaryTexts(offer: Offer, additions: RentalAddition[], isGross: boolean) {
  const { currency, rate, included, unit } = distanceOf(offer);
  const textOf = (amount: number) =>
    strings('Bookings.price', { currency, price: amountText(amount) });
  const lines = [
    { label: strings('Bookings.summary.bookingPrice'), amount: amountOf(offer, isGross) },
    ...additions.map(({ name, code, price, pricingInformation }) => ({
      label: name || code,
      amount: pricingInformation?.estimation?.[isGross ? 'gross' : 'net'] ?? price ?? 0,
    })),
  ];
  return {
    lines: lines.map(({ label, amount }) => ({ label, text: textOf(amount) })),
    total: textOf(lines.reduce((sum, { amount }) => sum + amount, 0)),
    rate: rate ? strings('Bookings.summaryDistancePrice', { currency, price: rate, unit }) : '',
    included: included ? strings('Bookings.summaryIncludedDistance', { included, unit }) : '',
  };
}

const PART_LABELS: Record<string, string> = {
  unlock: 'Bookings.additionsPricingInformation.rental',
  driving: 'Bookings.additionsPricingInformation.driving',
  parking: 'Bookings.additionsPricingInformation.parking',
  reservation: 'Bookings.additionsPricingInformation.reservation',
  estimation: 'Bookings.additionsPricingInformation.estimation',
};

/** One row for each part of an addition that costs something; a single one needs no label. */
export function getAdditionPrice(addition: RentalAddition, isGross: boolean, sign = ''): string[] {
  const rows = Object.entries(addition.pricingInformation ?? {}).flatMap(([part, price]) => {
    const amount = price?.[isGross ? 'gross' : 'net'];
    if (typeof amount !== 'number' || !(amount > 0)) return [];
    const figures = { currency: sign, price: amountText(amount) };
    const per = price?.timeUnit
      ? ` / ${strings(`RentalPriceSlots.timeUnitsPoints.${price.timeUnit}`)}`
      : '';
    const text = strings('Bookings.additionsPricingInformation.price', figures) + per;
    return { label: PART_LABELS[part], text };
  });
  return rows.map(({ label, text }) =>
    label && rows.length > 1 ? `${strings(label)}: ${text}` : text,
  );
}
