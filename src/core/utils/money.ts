import getSymbolFromCurrency from 'currency-symbol-map';
import { DEFAULT } from '../constants';
import type { WalletBalance } from '../records/customer';
import type { Price } from '../records/money';
import { store } from '../store/access';
import type { RootState } from '../store/state';
import { strings } from '../texts/strings';
import { asWritten } from './direction';
import { decimalText } from './text';

/** By ISO 4217; all others have two decimals. */
const WITHOUT_DECIMALS = /^(BIF|CLP|DJF|GNF|ISK|JPY|KMF|KRW|PYG|RWF|UGX|UYI|VND|VUV|XAF|XOF|XPF)$/i;
const WITH_THREE_DECIMALS = /^(BHD|IQD|JOD|KWD|LYD|OMR|TND)$/i;

export function selectBranchCurrency({ auth }: RootState): string | undefined {
  const branch = auth.checkIfUserIsInHomeCountry.closestBranch;
  return branch && 'currency' in branch ? branch.currency : undefined;
}

/** Amounts without a currency are in the currency of the branch. */
const codeOf = (code?: string) => code || selectBranchCurrency(store.getState()) || '';

/** A symbol, or a code with a space on each side, which keeps it apart from the figure. */
function getCurrency(code: string): string {
  if (!code) return strings('Currency');
  // The settings may name a sign of the operator's own.
  if (!/^[a-z]{3}$/i.test(code)) return code;
  const symbol = getSymbolFromCurrency(code);
  const { showCode } = store.getState().auth.settings.currency;
  return showCode || !symbol || symbol === code ? ` ${code} ` : symbol;
}

/**
 * How many decimals an amount has. "all": those of its currency. "unlessWhole": none for whole amounts. "rate": more if
 * the price has fractions of a cent, as in "0.275". "asSent": those that the amount came with.
 */
type Decimals = 'all' | 'unlessWhole' | 'rate' | 'asSent';

function digitsOf(amount: number, code: string, decimals: Decimals): string {
  const digits = WITHOUT_DECIMALS.test(code) ? 0 : WITH_THREE_DECIMALS.test(code) ? 3 : 2;
  const isExact = Number(amount.toFixed(digits)) === amount;
  if (decimals === 'asSent' || (decimals === 'rate' && !isExact)) {
    // Twelve digits leave out the rounding error of sums such as 0.1 + 0.2.
    return String(Number(amount.toPrecision(12)));
  }
  return amount.toFixed(decimals === 'unlessWhole' && Number.isInteger(amount) ? 0 : digits);
}

const amountText = (...of: Parameters<typeof digitsOf>) => decimalText(digitsOf(...of));

/**
 * A text that contains amounts and `{{currency}}`. Numbers are written as amounts; texts, such as the backend's
 * "0.27/min", stay as they are. Empty if one of the values is missing, because half a price would be wrong.
 */
export function priceText(
  key: string,
  values: Record<string, number | string | undefined>,
  currency?: string,
  decimals: Decimals = 'all',
): string {
  const code = codeOf(currency);
  const texts = Object.entries(values).map(([name, value]) => [
    name,
    typeof value === 'number' && !Number.isNaN(value) ? amountText(value, code, decimals) : value,
  ]);
  if (texts.some(([, text]) => typeof text !== 'string')) return '';
  const sign = getCurrency(code);
  // One of the texts has `{{sign}}` instead of `{{currency}}`.
  const text = strings(key, { ...Object.fromEntries(texts), currency: sign, sign });
  return (text.startsWith(sign) ? text.trimStart() : text).replace(/[ \u00a0]{2,}/g, ' ').trimEnd();
}

/** An amount with its sign and currency. Empty when it is missing; 0 is an amount. */
export function getPriceWithCurrency(
  amount: number | undefined,
  currency?: string,
  decimals?: Decimals,
  prefix = '',
): string {
  // The backend may send a text instead of a number, and adding up texts would give a wrong amount.
  if (typeof amount !== 'number') return '';
  const text = priceText('PriceCurrencyFormat', { price: Math.abs(amount) }, currency, decimals);
  const sign = amount < 0 ? '-' : prefix;
  return text && sign ? asWritten(sign + text) : text;
}

/** Undefined when a part is missing: the sum of the rest would be wrong. */
export const sumOf = (amounts: (number | undefined)[]) =>
  amounts.every((amount) => typeof amount === 'number')
    ? amounts.reduce((sum, amount) => sum + amount, 0)
    : undefined;

/** The price of one unit in the backend's own form, "0.25/min". The currency stands in the text around it. */
export function rateText(price: Price | undefined, unit: string, currency?: string): string {
  const amount = getGrossNetPrice(price);
  if (amount === undefined) return '';
  return [amountText(amount, codeOf(currency), 'rate'), unit].filter(Boolean).join('/');
}

/** The gross or net price, as the tenant shows it; the other one when only that came. */
export function shownPrice(price: Price | undefined): { amount?: number; isGross: boolean } {
  const { showGrossPrice } = store.getState().auth.settings.booking;
  if (typeof price !== 'object') return { amount: price, isGross: showGrossPrice };
  const gross = price.gross ?? price.priceGross ?? price.grossPrice;
  const net = price.net ?? price.priceNet ?? price.netPrice;
  const isGross = gross !== undefined && (showGrossPrice || net === undefined);
  return { amount: isGross ? gross : net, isGross };
}

export const getGrossNetPrice = (price: Price | undefined) => shownPrice(price).amount;

/** A fraction in percent, with two decimals at most: 0.29 is 29, not 28.999999999999996. */
export const getPercentage = (fraction: number) => Number((fraction * 100).toFixed(2));

/** Whole percents, or null when a price is missing. */
export function getDiscountPercentage(price = 0, discountedPrice = 0): string | null {
  if (price <= 0 || discountedPrice <= 0) return null;
  return ((1 - discountedPrice / price) * 100).toFixed(0);
}

export const getDefaultBalance = (balances: WalletBalance[]): WalletBalance | undefined =>
  balances.find(({ defaultBalance }) => defaultBalance) ??
  balances.find(({ name }) => name === DEFAULT);
