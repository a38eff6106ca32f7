import type { PaymentRoot } from './state';

export const selectAsyncPaymentStatus = (state: PaymentRoot) => state.payment.failAsyncPayment;
export const selectCards = (state: PaymentRoot) => state.payment.creditCards.cards;
export const selectSelectedBalance = (state: PaymentRoot) => state.payment.selectedBalance;
