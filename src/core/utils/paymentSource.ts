import { PAYPAL } from '../constants';
import type { PaymentSource } from '../records/payment';
import { asWritten } from './direction';
import { plainWords } from './text';

/** "**** 4242" for a card, the account for PayPal. */
export const sourceName = ({ type, owner, last4, brand }: Partial<PaymentSource>) =>
  type !== PAYPAL && last4 ? asWritten(`**** ${last4}`) : owner || plainWords(brand || type || '');
