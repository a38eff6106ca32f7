import { getPriceWithCurrency } from '@/core/utils/money';

/** Whole amounts stand bare, others have both decimals: "2", "0.50". */
export const amountText = (amount: number) => amount.toFixed(Number.isInteger(amount) ? 0 : 2);

/** The same with its currency: "€2", "€0.50". */
export const priceText = (amount: number | undefined, currency?: string) =>
  getPriceWithCurrency(amount, currency, Number.isInteger(amount) ? 0 : 2);
