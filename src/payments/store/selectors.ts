import type { RootState } from '@/core/store/state';

export const selectAsyncPaymentStatus = (state: RootState) => state.payment.failAsyncPayment;
export const selectCards = (state: RootState) => state.payment.creditCards.cards;
export const selectSelectedBalance = (state: RootState) => state.payment.selectedBalance;
