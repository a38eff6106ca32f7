/*
 * Turns a price record keyed by minutes into a sorted list of options with display prices.
 */
import type { PriceRecord } from '@/core/records/money';
import { priceText } from '@/core/utils/money';
import type { MapState } from '@/map/store/state';

export interface ExtensionOption {
  minutes: number;
  price: string;
}

/** The minutes on sale, fewest first. Without a known price they can't be bought. */
export function extensionOptions(pricing: MapState['reservationPricing']): ExtensionOption[] {
  return Object.entries(pricing ?? {})
    .filter(([key]) => /^\d+$/.test(key))
    .map(([key, price]) => {
      // Object() turns a null or undefined price into an empty object, so destructuring can't
      // throw.
      const { gross, net } = Object(price) as PriceRecord;
      const decimals = gross === 0 ? 'unlessWhole' : 'all';
      // A gross of 0 is kept, since ?? falls back to net just for null or undefined.
      const values = { price: gross ?? net };
      return {
        minutes: Number(key),
        price: priceText('Bookings.extendOptionPrice', values, pricing?.currency, decimals),
      };
    })
    .filter(({ price }) => price)
    .sort((a, b) => a.minutes - b.minutes);
}
