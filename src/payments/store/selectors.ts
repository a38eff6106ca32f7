import { INSURANCE } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { selectBranchCurrency } from '@/core/utils/money';
import {
  selectBranchBalanceInfo,
  selectClosestBranchId,
  selectPaymentState,
} from '@/signin/store/selectors';
import { selectShownBalance } from '@/wallet/store/selectors';
import { CARD_TOKENS, type OfPayer } from './actions';

export const selectAsyncPaymentStatus = (state: RootState) => state.payment.failAsyncPayment;
export const selectAsyncPaymentInProgress = (state: RootState) =>
  state.payment.postAsyncPayment.inProgress;
/** The rider's bank may still pay. Whoever pays a second time meanwhile may pay twice. */
export const selectIsPaymentOpen = (state: RootState) =>
  state.payment.asyncPaymentEnd > Date.now() && selectPaymentState(state) !== 'PUSH_COMPLETED';
export const selectSelectedBalance = (state: RootState) => state.payment.selectedBalance;
export const selectBalanceHistory = (state: RootState) => state.payment.balanceHistory;

export const selectCards = (state: RootState) => state.payment.creditCards.cards;
export const selectAreCardsKnown = (state: RootState) => state.payment.creditCards.isKnown;
export const selectCardsInProgress = (state: RootState) => state.payment.creditCards.inProgress;
export const selectBusinessCards = (state: RootState) =>
  state.payment.businessCreditCards.businessCards;
export const selectSourcesOf = (state: RootState, { userGroupId }: OfPayer) =>
  userGroupId ? selectBusinessCards(state) : selectCards(state);
export const selectCardDetails = (state: RootState) => state.payment.cardDetails;

export const selectIsAddingSource = ({ payment }: RootState) =>
  payment.stripePayment.inProgress ||
  CARD_TOKENS.some(({ state }) => payment[state].inProgress) ||
  payment.addCreditCard.inProgress ||
  payment.addBusinessCreditCard.inProgress;
/** Only a source that this rider has left the app for. */
export function selectAwaitedSource({ payment: { awaitedSource }, auth }: RootState) {
  return awaitedSource?.rider === auth.getCustomer.customer.referralCode ? awaitedSource : null;
}
export const selectIsOpeningPaypal = (state: RootState) => state.payment.openPaypal.inProgress;
export const selectIsDeletingSource = ({ payment }: RootState) =>
  payment.deletePaymentSource.inProgress || payment.deleteBusinessPaymentSource.inProgress;
export const selectIsSettingDefault = ({ payment }: RootState) =>
  payment.setPaymentDefault.inProgress || payment.setBusinessPaymentDefault.inProgress;

export const selectUnpaidInvoices = (state: RootState) => state.payment.unpaidInvoices.invoices;
export const getPaymentProgress = (state: RootState) => state.payment.payInvoices.inProgress;

export const selectPurchaseBranchId = (state: RootState) =>
  selectClosestBranchId(state) || state.auth.settings.packages.packagesBranchId;

/** That of the rider's balances at the closest branch, as far as they are known. */
export function selectBalanceCurrency(state: RootState) {
  const atBranch = selectBranchBalanceInfo(state);
  const balance = (Array.isArray(atBranch) && atBranch[0]) || selectShownBalance(state);
  return balance?.currency ?? selectBranchCurrency(state);
}

export const selectRentalAdditions = (state: RootState) => state.map.getRentalAdditions.additions;
export const selectInsuranceAddition = (state: RootState) =>
  selectRentalAdditions(state).find(({ code }) => code === INSURANCE);
