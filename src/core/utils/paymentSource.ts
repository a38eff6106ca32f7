import { PAYPAL } from '../constants';
import type { PaymentSource } from '../records/payment';

/** What the rider knows a source by: "**** 4242", or the address of the account. */
export const sourceName = ({ type, owner, last4 }: Partial<PaymentSource>) =>
  type === PAYPAL ? owner : `**** ${last4 ?? ''}`;
