import type { Price, PriceRecord } from '@/core/records/money';
import type { PricingDetails, Vehicle } from '@/core/records/vehicle';
import { strings } from '@/core/texts/strings';
import {
  amountText,
  convertValueToDecimalNumber,
  getCurrency,
  getGrossNetPrice,
} from '@/core/utils/money';
import type { MapState } from '@/map/store/state';

/** A text that the backend has written itself, e.g. "0.27/min". */
const readyText = (price: Price | undefined, showsGross: boolean) =>
  typeof price === 'object' ? price[showsGross ? 'grossString' : 'netString'] : undefined;

/** As the backend writes its own. */
const rateText = (price: Price | undefined) => amountText(getGrossNetPrice(price), 'atLeastTwo');

const perUnit = (price: Price | undefined, unit: string) =>
  `${rateText(price)}/${strings(`Map.${unit}Short`)}`;

/** A price of a time slot, e.g. "0.27/min". */
export const getPriceSlotString = (price: Price | undefined, { timeUnit }: PricingDetails) =>
  price === undefined ? '0' : perUnit(price, timeUnit.toLowerCase());

/** E.g. "€0.25/km"; nothing where kilometres are free. */
const kilometerText = (price: Price | undefined, currency: string) =>
  getGrossNetPrice(price) ? currency + perUnit(price, 'kilometers') : '';

/** The texts are sums: a term that is left out takes its plus sign along. */
const withoutEmptyTerms = (sum: string) => sum.replace(/^\s*\+\s*|\s*\+\s*(?=\s\+|$)/g, '');

interface Pricing {
  slots?: PricingDetails;
  showsGross: boolean;
}

/** What the vehicle costs, on one line. Nothing until its prices are known. */
export function vehiclePriceText(
  { pricing, currency: code }: Partial<Pick<Vehicle, 'pricing' | 'currency'>>,
  { slots, showsGross }: Pricing,
): { text: string; hasUnlockFee: boolean } | undefined {
  const driving = readyText(pricing?.driving, showsGross);
  if (!driving) return undefined;
  const currency = getCurrency(code);
  const unlock = slots
    ? getGrossNetPrice(slots.unlockFee) && rateText(slots.unlockFee)
    : readyText(pricing?.unlock, showsGross);
  const key = `${slots ? 'cumulativePrice' : 'price'}${unlock ? 'WithUnlock' : 'WithoutUnlock'}`;
  const values = slots
    ? {
        kmPrice: kilometerText(slots.pricePerKilometer, currency),
        price: getPriceSlotString(slots.timeslots?.['0']?.pricePerUnitDriving, slots),
      }
    : { kmPrice: kilometerText(pricing?.drivingPerKilometer, currency), price: driving };
  return {
    text: withoutEmptyTerms(strings(`Payment.${key}`, { currency, unlock, ...values })),
    hasUnlockFee: Boolean(unlock),
  };
}

/** What the running ride costs at this moment. */
export function getRentalPrice(
  isDriving: boolean,
  pricing: MapState['rentalPricing'],
  { slots, showsGross }: Pricing,
): string | undefined {
  const first = slots?.timeslots?.['0'];
  const price = first?.[isDriving ? 'pricePerUnitDriving' : 'pricePerUnitParking'];
  if (slots && price !== undefined) return getPriceSlotString(price, slots);
  return readyText(isDriving ? pricing?.driving : pricing?.parking, showsGross);
}

export interface ExtensionOption {
  minutes: number;
  price: string;
}

/** The lengths of time for sale, the shortest first. */
export function extensionOptions(pricing: MapState['reservationPricing']): ExtensionOption[] {
  return Object.entries(pricing ?? {})
    .filter(([key]) => /^\d+$/.test(key))
    .map(([key, price]) => {
      const { gross } = Object(price) as PriceRecord;
      const values = {
        currency: getCurrency(pricing?.currency),
        price: convertValueToDecimalNumber(gross, 2),
      };
      return { minutes: Number(key), price: strings('Bookings.extendOptionPrice', values) };
    })
    .sort((a, b) => a.minutes - b.minutes);
}
