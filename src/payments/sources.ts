import { APPLE_PAY_CARDS } from '@/core/constants';
import type { Invoice, PaymentSource } from '@/core/records/payment';
import type { Package } from '@/core/records/wallet';
import { hasText, strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { twoDigits } from '@/core/utils/time';

export const isApplePaySource = (source?: Partial<PaymentSource>) =>
  Object.hasOwn(APPLE_PAY_CARDS, source?.brand ?? '');

export function brandName(brand = '') {
  const key = `Payment.cardTypes.${brand}`;
  return hasText(key) ? strings(key) : brand;
}

/** "03/27"; empty for a source that doesn't expire. */
export const createValidMonthYear = ({ expMonth, expYear }: Partial<PaymentSource>) =>
  expMonth && expYear ? `${twoDigits(expMonth)}/${String(expYear).slice(-2)}` : '';

export type Priced = Pick<Package, 'price' | 'discounted' | 'discountedPrice' | 'currency'>;

/** The price that the rider is charged for a package. Undefined while it is unknown, and then nobody can buy it. */
export const priceToPay = ({ price, discounted, discountedPrice }: Priced) =>
  discounted ? (discountedPrice ?? price) : price;

/** The same price as text; empty while it is not known. */
export const priceTextOf = (offer?: Priced) =>
  offer ? getPriceWithCurrency(priceToPay(offer), offer.currency) : '';

/** The invoices that the rider can pay in the app. Support settles the others. */
export const payableOf = (invoices: Invoice[]) => invoices.filter(({ retryable }) => retryable);

/** The amount due: gross, whatever prices the tenant shows. */
export const amountOwed = ({ price }: Invoice) => price?.grossPrice ?? price?.netPrice;
