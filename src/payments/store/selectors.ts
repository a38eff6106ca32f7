import type { RootState } from '@/core/store/state';

export const selectAsyncPaymentStatus = (state: RootState) => state.payment.failAsyncPayment;
export const selectAsyncPaymentInProgress = (state: RootState) =>
  state.payment.postAsyncPayment.inProgress;
export const selectSelectedBalance = (state: RootState) => state.payment.selectedBalance;
export const selectBalanceHistory = (state: RootState) => state.payment.balanceHistory;

export const selectCards = (state: RootState) => state.payment.creditCards.cards;
export const selectCardsInProgress = (state: RootState) => state.payment.creditCards.inProgress;
export const selectBusinessCards = (state: RootState) =>
  state.payment.businessCreditCards.businessCards;
export const selectCardDetails = (state: RootState) => state.payment.cardDetails;

export const selectIsAddingSource = ({ payment }: RootState) =>
  payment.stripePayment.inProgress ||
  payment.checkoutPayment.inProgress ||
  payment.addCreditCard.inProgress ||
  payment.addBusinessCreditCard.inProgress;
export const selectIsDeletingSource = ({ payment }: RootState) =>
  payment.deletePaymentSource.inProgress || payment.deleteBusinessPaymentSource.inProgress;
export const selectIsSettingDefault = ({ payment }: RootState) =>
  payment.setPaymentDefault.inProgress || payment.setBusinessPaymentDefault.inProgress;

export const selectUnpaidInvoices = (state: RootState) => state.payment.unpaidInvoices.invoices;
export const getPaymentProgress = (state: RootState) => state.payment.payInvoices.inProgress;
