import { now } from '@/core/client/clock';
import { ASYNC, INSURANCE } from '@/core/constants';
import {
  selectNavigation,
  selectPackageSettings,
  selectSignupFeePaymentSources,
} from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectBranchCurrency } from '@/core/utils/money';
import { selectClosestBranchId } from '@/signin/store/selectors';
import {
  selectBuyPackageInProgress,
  selectPackages,
  selectPackagesBranchId,
  selectRidePass,
  selectShownBalance,
} from '@/wallet/store/selectors';
import { isApplePaySource, type Priced, priceToPay } from '../sources';
import { CARD_TOKENS, type OfPayer } from './actions';

export const selectAsyncPaymentStatus = (state: RootState) => state.payment.failAsyncPayment;
export const selectAsyncPaymentInProgress = (state: RootState) =>
  state.payment.postAsyncPayment.inProgress;
/** Whether a bank may still pay, or a source that was added outside the app may still arrive. */
export const selectIsPaymentOpen = ({ payment }: RootState) => payment.asyncPaymentEnd > now();
/** Whether this package settles the sign-up fee. */
export const selectIsSignUpPackage = (state: RootState, packageCode: string) =>
  selectPackages(state).some(({ code, signup }) => signup && code === packageCode);
export const selectIsRidePass = (state: RootState, packageCode: string) =>
  selectRidePass(state, packageCode) !== undefined;
/**
 * Whether a new rider buys the package that settles the sign-up fee. If there is none, or it can't be paid at a bank,
 * they buy credit instead.
 */
export const selectSellsFee = (state: RootState, isAtBank: boolean) =>
  selectPackages(state).some(({ signup }) => signup) &&
  (!isAtBank || selectSignupFeePaymentSources(state).includes(ASYNC));
export const selectSelectedBalance = (state: RootState) => state.payment.selectedBalance;
export const selectBalanceHistory = (state: RootState) => state.payment.balanceHistory;

export const selectCards = (state: RootState) => state.payment.creditCards.cards;
/** The source that pays for rides, and for purchases unless the rider chooses another way to pay. */
export const selectDefaultSource = (state: RootState) => selectCards(state)[0];
/** Whether the default card can be charged only through Apple Pay, whose sheet then confirms each purchase. */
export const selectNeedsApplePay = (state: RootState) =>
  isApplePaySource(selectDefaultSource(state));
/** Whether the wallet shows sources. Where only credit pays, only a stored one shows, to be replaced or removed. */
export const selectShowsSources = (state: RootState) =>
  selectNavigation(state).wallet || selectCards(state).length > 0;
export const selectAreCardsKnown = (state: RootState) => state.payment.creditCards.isKnown;
export const selectAreCardsLoading = (state: RootState) => state.payment.creditCards.inProgress;
export const selectBusinessCards = (state: RootState) =>
  state.payment.businessCreditCards.businessCards;
export const selectSourcesOf = (state: RootState, { userGroupId }: OfPayer) =>
  userGroupId ? selectBusinessCards(state) : selectCards(state);
/** Whether the list of sources has been loaded. Until then it is empty. */
export const selectAreSourcesKnown = (state: RootState, payer: OfPayer) =>
  selectSourcesOf(state, payer).length > 0 || (!payer.userGroupId && selectAreCardsKnown(state));
export const selectCardDetails = (state: RootState) => state.payment.cardDetails;

export const selectIsAddingSource = ({ payment }: RootState) =>
  payment.stripePayment.inProgress ||
  CARD_TOKENS.some(({ state }) => payment[state].inProgress) ||
  payment.addCreditCard.inProgress ||
  payment.addBusinessCreditCard.inProgress;
/** The payer for whom a source was last added outside the app. */
export const selectAwaitedSource = (state: RootState) => state.payment.awaitedSource;
export const selectIsOpeningPaypal = (state: RootState) => state.payment.openPaypal.inProgress;
/** Whether the rider is paying or adding a source, and waits for the answer. */
export const selectIsPaying = (state: RootState) =>
  selectIsAddingSource(state) ||
  selectIsOpeningPaypal(state) ||
  selectAsyncPaymentInProgress(state) ||
  selectBuyPackageInProgress(state);
export const selectIsDeletingSource = ({ payment }: RootState) =>
  payment.deletePaymentSource.inProgress || payment.deleteBusinessPaymentSource.inProgress;
export const selectIsSettingDefault = ({ payment }: RootState) =>
  payment.setPaymentDefault.inProgress || payment.setBusinessPaymentDefault.inProgress;

export const selectUnpaidInvoices = (state: RootState) => state.payment.unpaidInvoices.invoices;
export const getPaymentProgress = (state: RootState) => state.payment.payInvoices.inProgress;

/** The branch whose price is charged: the closest one, else that of the loaded packages, else the tenant's default. */
export const selectPurchaseBranchId = (state: RootState) =>
  selectClosestBranchId(state) ||
  selectPackagesBranchId(state) ||
  selectPackageSettings(state).packagesBranchId;

/** The request for Apple Pay's sheet. Without an offer it only asks for a card to store, at a price of 0. */
export function selectApplePayRequest(state: RootState, offer?: Priced) {
  const merchant = state.auth.settings['payment.applepay'];
  const price = offer ? priceToPay(offer) : 0;
  const currency = offer?.currency ?? selectBranchCurrency(state);
  // A price that is not known can't be paid.
  return merchant && currency && price !== undefined ? { merchant, currency, price } : undefined;
}

/** The currency of the balance in the wallet. Without a balance, the branch's. */
export const selectBalanceCurrency = (state: RootState) =>
  selectShownBalance(state)?.currency ?? selectBranchCurrency(state);

export const selectRentalAdditions = (state: RootState) => state.map.getRentalAdditions.additions;
export const selectInsuranceAddition = (state: RootState) =>
  selectRentalAdditions(state).find(({ code }) => code === INSURANCE);
