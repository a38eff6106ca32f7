import getSymbolFromCurrency from 'currency-symbol-map';
import { DEFAULT } from '../constants';
import type { WalletBalance } from '../records/customer';
import type { Price } from '../records/money';
import { store } from '../store/access';
import { strings } from '../texts/strings';

/** The currency as the tenant wants it shown: a symbol, or the code and a blank. */
export function getCurrency(code?: string): string {
  if (code && store.getState().auth.settings.currency.showCode) return `${code} `;
  return (code && getSymbolFromCurrency(code)) || strings('Currency');
}

/**
 * A number of decimals; with 0 those that the amount has. "unlessWhole" gives "2" and "0.50";
 * "atLeastTwo" gives "2.00" and keeps the fraction of a cent in a rate such as "0.275".
 */
type Decimals = number | 'unlessWhole' | 'atLeastTwo';

/** The one place that rounds money. By itself for texts that place the currency in their own way. */
export function amountText(amount: number, decimals: Decimals = 2): string {
  // A text is no amount: two of them added up would be a wrong one.
  if (typeof amount !== 'number') return '';
  if (decimals === 'unlessWhole') return amount.toFixed(Number.isInteger(amount) ? 0 : 2);
  if (decimals === 'atLeastTwo')
    return amountText(amount, Number(amount.toFixed(2)) === amount ? 2 : 0);
  // Twelve digits leave out what adding up fractions leaves behind (0.1 + 0.2).
  return decimals > 0 ? amount.toFixed(decimals) : String(Number(amount.toPrecision(12)));
}

/** An amount with its sign and currency. A missing amount is nothing, 0 is an amount. */
export function getPriceWithCurrency(
  amount: number | undefined,
  code?: string,
  decimals: Decimals = 0,
  prefix = '',
): string {
  if (typeof amount !== 'number' || Number.isNaN(amount)) return '';
  const price = amountText(Math.abs(amount), decimals);
  const text = strings('PriceCurrencyFormat', { currency: getCurrency(code), price });
  return (amount < 0 ? '-' : prefix) + text;
}

/** The amount to show: gross where the tenant shows gross prices and there is one, else net. */
export function getGrossNetPrice(price: Price | undefined): number {
  if (typeof price === 'number') return price;
  const { gross, priceGross, net, priceNet } = price ?? {};
  const showsGross = store.getState().auth.settings.booking.showGrossPrice;
  const amounts = showsGross ? [gross, priceGross, net, priceNet] : [net, priceNet];
  return amounts.find((amount) => typeof amount === 'number') ?? 0;
}

/** A fraction in percent, with two decimals at most: 0.29 is 29, not 28.999999999999996. */
export const getPercentage = (fraction: number) => Number((fraction * 100).toFixed(2));

/** Whole percents, or null when one of the prices is none. */
export function getDiscountPercentage(price: number, discountedPrice: number): string | null {
  if (price <= 0 || discountedPrice <= 0) return null;
  return ((1 - discountedPrice / price) * 100).toFixed(0);
}

/** With a fixed number of decimals; 0 and missing values come back as they are. */
export function convertValueToDecimalNumber<Value extends number | string | undefined>(
  value: Value,
  decimals: number,
): Value | string {
  return value ? Number.parseFloat(String(value)).toFixed(decimals) : value;
}

export const getDefaultBalance = (balances: WalletBalance[]): WalletBalance | undefined =>
  balances.find(({ defaultBalance }) => defaultBalance) ??
  balances.find(({ name }) => name === DEFAULT);
