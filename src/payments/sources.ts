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

/** "03/27", or nothing for a source without an expiry. */
export const createValidMonthYear = ({ expMonth, expYear }: Partial<PaymentSource>) =>
  expMonth && expYear ? `${twoDigits(expMonth)}/${String(expYear).slice(-2)}` : '';

export type Priced = Pick<Package, 'price' | 'discounted' | 'discountedPrice' | 'currency'>;

/** What the rider is charged for a package. Nobody buys one whose price is not known. */
export const priceToPay = ({ price, discounted, discountedPrice }: Priced) =>
  discounted ? (discountedPrice ?? price) : price;

/** The same as it stands before the rider, and in their order. Nothing while it is not known. */
export const priceTextOf = (offer?: Priced) =>
  offer ? getPriceWithCurrency(priceToPay(offer), offer.currency) : '';

/** What is charged when the rider pays: the others are for support to settle. */
export const payableOf = (invoices: Invoice[]) => invoices.filter(({ retryable }) => retryable);

/** What the rider owes, whatever the tenant's prices show. */
export const amountOwed = ({ price }: Invoice) => price?.grossPrice ?? price?.netPrice;
