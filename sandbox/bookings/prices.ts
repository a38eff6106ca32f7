/*
 * Works out what a booking costs from its category, its span in milliseconds and its additions.
 * timePrice is the core: the offer, the damage protection and the total all use it, and amounts
 * pairs each gross price with its net one. The distance is priced apart from the total, by
 * distancePrice.
 */
import type { AvailableCategory } from '../../src/core/records/booking.ts';
import type { AdditionPrice, RentalAddition } from '../../src/core/records/rental.ts';
import { CURRENCY, price } from '../city/catalogue.ts';
import { DAY, HOUR } from '../server/clock.ts';
import type { Span } from './calendar.ts';

/** Gross amounts. */
interface Tariff {
  perHour: number;
  /** The most that 24 hours cost. */
  perDay: number;
}

/**
 * Keyed by category id. An entry here is what makes a category bookable, as bookableCategories is
 * read from the keys.
 */
const tariffs: Record<number, Tariff & { perKilometer: number; includedKilometers: number }> = {
  15: { perHour: 6, perDay: 66, perKilometer: 0.25, includedKilometers: 100 },
  16: { perHour: 9, perDay: 108, perKilometer: 0.35, includedKilometers: 50 },
};

/**
 * Keys are strings, so they are turned back into numbers for comparison with category ids.
 * Whole-number keys come in ascending order, which is also the order of the offers.
 */
export const bookableCategories = Object.keys(tariffs).map(Number);

const amounts = (gross: number) => {
  const record = price(gross);
  return { gross: record.gross ?? 0, net: record.net ?? 0 };
};

/** Counts the hours that really pass, also when the clocks change. */
function timePrice({ perHour, perDay }: Tariff, { start, end }: Span) {
  const length = end - start;
  // Parts of an hour count in proportion. For category 15, 27 hours cost 66 + 3 × 6 = 84. For 36
  // hours the rest would be 12 × 6 = 72, more than a whole day, so it is held at 66 and the sum is
  // 132.
  const rest = Math.min(perDay, ((length % DAY) / HOUR) * perHour);
  return amounts(Math.floor(length / DAY) * perDay + rest);
}

function tariffOf(categoryId: number) {
  const tariff = tariffs[categoryId];
  // Callers check the category against bookableCategories first, as readWish does; an unknown one
  // ends here in a plain error, not in a refusal for the rider.
  if (!tariff) throw new Error(`Category ${categoryId} can not be booked`);
  return tariff;
}

/** The vehicle without additions. */
export function offerOf(categoryId: number, span: Span): Omit<AvailableCategory, 'branchId'> {
  const tariff = tariffOf(categoryId);
  const { gross, net } = timePrice(tariff, span);
  const rate = { rate: tariff.perKilometer, included: tariff.includedKilometers };
  return {
    categoryId,
    grossPrice: gross,
    netPrice: net,
    currency: CURRENCY,
    pricing: { distancePrice: { rate, unit: 'KILOMETERS' } },
  };
}

/** Not part of the booking's price: known only when the ride ends. */
export function distancePrice(categoryId: number, kilometers: number) {
  const { perKilometer, includedKilometers } = tariffOf(categoryId);
  // With category 15, 130 kilometers cost 30 × 0.25 = 7.50, and 80 cost nothing. Without the lower
  // bound, a short ride would reduce the price.
  return amounts(Math.max(0, kilometers - includedKilometers) * perKilometer).gross;
}

/**
 * Of the prices returned, totalOf adds up only the one under `estimation`; `driving` is there for
 * display.
 */
interface Addition extends RentalAddition {
  pricesFor(span: Span): Record<string, AdditionPrice>;
}

const additions: Addition[] = [
  {
    code: 'CHILD_SEAT',
    name: 'Child seat',
    description: 'For children from 9 to 36 kg, fitted before you arrive.',
    // Started days count in full: 25 hours make two days, so 9.00.
    pricesFor: ({ start, end }) => ({
      driving: { ...amounts(4.5), timeUnit: 'DAYS' },
      estimation: amounts(4.5 * Math.ceil((end - start) / DAY)),
    }),
  },
  {
    code: 'INSURANCE',
    name: 'Damage protection',
    description: 'You pay no excess if the vehicle is damaged.',
    // Follows the same daily limit as the vehicle: 36 hours cost 15 + 15 = 30.
    pricesFor: (span) => ({ estimation: timePrice({ perHour: 1.5, perDay: 15 }, span) }),
  },
  { code: 'CLEANING', name: 'Cleaning', isInternal: true, pricesFor: () => ({}) },
];

/** Without a span they have no prices. */
export const additionsFor = (span?: Span): RentalAddition[] =>
  additions.map(({ pricesFor, ...addition }) => ({
    isInternal: false,
    ...addition,
    ...(span && { pricingInformation: pricesFor(span) }),
  }));

/**
 * An unknown code adds nothing, and a repeated code would be charged twice; additionsIn removes
 * repeats from a request beforehand.
 */
export const chosenAdditions = (codes: string[], span: Span) =>
  codes.flatMap((code) => additionsFor(span).filter((addition) => addition.code === code));

/** The vehicle with its additions. Adds up the rounded prices, as the rider reads them. */
export function totalOf(categoryId: number, codes: string[], span: Span) {
  const lines = [
    timePrice(tariffOf(categoryId), span),
    ...chosenAdditions(codes, span).map(({ pricingInformation }) => pricingInformation?.estimation),
  ];
  // Adds whole cents, since sums of decimal fractions drift. A line without an estimation, such as
  // CLEANING, counts as 0.
  const sum = (kind: 'gross' | 'net') =>
    lines.reduce((cents, line) => cents + Math.round((line?.[kind] ?? 0) * 100), 0) / 100;
  return { priceGross: sum('gross'), priceNet: sum('net') };
}
