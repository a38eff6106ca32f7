import type { Price } from '@/core/records/money';
import type { Rental } from '@/core/records/rental';
import type { PricingDetails, Vehicle } from '@/core/records/vehicle';
import { strings } from '@/core/texts/strings';
import { getGrossNetPrice, getPriceWithCurrency, priceText, rateText } from '@/core/utils/money';
import { kindText } from '@/core/utils/text';
import { isDriving } from '../store/rentals/heldRental';
import type { MapState } from '../store/state';

/** The backend's own text, e.g. "0.27/min". */
function readyText(price: Price | undefined, showsGross: boolean): string | undefined {
  if (typeof price !== 'object') return undefined;
  const { grossString, netString } = price;
  return showsGross ? (grossString ?? netString) : (netString ?? grossString);
}

const slotRate = (price: Price | undefined, { timeUnit }: PricingDetails, code?: string) =>
  rateText(price, kindText(`Map.${timeUnit?.toLowerCase()}Short`, timeUnit), code);

/** E.g. "€0.25/km"; empty when kilometres are free. */
function kilometerText(price: Price | undefined, code?: string): string {
  const amount = getGrossNetPrice(price);
  if (!amount) return '';
  return `${getPriceWithCurrency(amount, code, 'rate')}/${strings('Map.kilometersShort')}`;
}

/** Backends may write Arabic digits. */
const hasFigure = (text: string) => /[\d٠-٩۰-۹]/.test(text);

/** Price texts are sums. A term without a figure is free or unknown, and is left out. */
const withoutEmptyTerms = (sum: string) =>
  sum
    .split('+')
    .map((term) => term.trim())
    .filter(hasFigure)
    .join(' + ');

interface Pricing {
  slots?: PricingDetails;
  showsGross: boolean;
}

/** The vehicle's price on one line. Empty until the prices are known. */
export function vehiclePriceText(
  { pricing, currency }: Partial<Pick<Vehicle, 'pricing' | 'currency'>>,
  { slots: offered, showsGross }: Pricing,
): { text: string; hasUnlockFee: boolean; isOfSlots: boolean } | undefined {
  const driving = readyText(pricing?.driving, showsGross);
  if (!driving) return undefined;
  const vehiclePriceDrivingPriceFromStartString =
    offered && slotRate(offered.timeslots?.['0']?.pricePerUnitDriving, offered, currency);
  // Without a price for driving, the slots don't count.
  const slots = vehiclePriceDrivingPriceFromStartString ? offered : undefined;
  const unlock = slots ? getGrossNetPrice(slots.unlockFee) : readyText(pricing?.unlock, showsGross);
  const vehiclePriceSlotString = kilometerText(
    slots ? slots.pricePerKilometer : pricing?.drivingPerKilometer,
    currency,
  );
  const values = {
    unlock: unlock || '',
    kmPrice: vehiclePriceSlotString,
    price: vehiclePriceDrivingPriceFromStartString || driving,
  };
  const key = `${slots ? 'cumulativePrice' : 'price'}${unlock ? 'WithUnlock' : 'WithoutUnlock'}`;
  return {
    text: withoutEmptyTerms(priceText(`Payment.${key}`, values, currency, 'rate')),
    hasUnlockFee: Boolean(unlock),
    isOfSlots: Boolean(slots),
  };
}

/** The running ride's price at this moment. */
export function getRentalPrice(
  isDriving: boolean,
  pricing: MapState['rentalPricing'],
  { slots, showsGross }: Pricing,
): string | undefined {
  const price =
    slots?.timeslots?.['0']?.[isDriving ? 'pricePerUnitDriving' : 'pricePerUnitParking'];
  const rate = slots && slotRate(price, slots);
  return rate || readyText(isDriving ? pricing?.driving : pricing?.parking, showsGross);
}

/** The price line of the running ride. Empty without a figure: a currency alone reads as free. */
export function ridePriceText(ride: Rental, pricing: MapState['rentalPricing'], how: Pricing) {
  const values = {
    price: getRentalPrice(isDriving(ride), pricing, how) ?? '',
    estimatedPrice: getGrossNetPrice(ride.estimatedPrice) ?? '',
  };
  const text = priceText('Map.activeDrivingPrice', values, ride.currency);
  return hasFigure(text) ? text : '';
}
