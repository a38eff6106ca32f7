import type { PaymentRoot } from './state';

export const selectAsyncPaymentStatus = (state: PaymentRoot) => state.payment.failAsyncPayment;
