import { now } from '@/core/client/clock';
import { ASYNC, CREDIT_CARD, INSURANCE, SOURCE_ADDED } from '@/core/constants';
import type { Package } from '@/core/records/wallet';
import {
  selectNavigation,
  selectPayment,
  selectSignupFeePaymentSources,
} from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectBranchCurrency } from '@/core/utils/money';
import { MINUTE } from '@/core/utils/time';
import { applePay } from '@/platform/applePay';
import {
  selectClosestBranchId,
  selectCustomer,
  selectPaymentState,
} from '@/signin/store/selectors';
import {
  selectPackages,
  selectPackagesBranchId,
  selectRidePasses,
  selectShownBalance,
} from '@/wallet/store/selectors';
import { isApplePaySource, priceTextOf, priceToPay } from '../sources';
import { CARD_TOKENS, type OfPayer } from './actions';

export const selectAsyncPaymentStatus = (state: RootState) => state.payment.failAsyncPayment;
export const selectAsyncPaymentInProgress = (state: RootState) =>
  state.payment.postAsyncPayment.inProgress;
/**
 * An end that lies further ahead was noted by a clock that has been put right since. A minute more: the
 * backend's clock is known but for the time that an answer took.
 */
function isAhead(state: RootState, end: number) {
  const left = end - now();
  return left > 0 && left <= (selectPayment(state).asyncPaymentMinutesToProcess + 1) * MINUTE;
}

/** The rider's bank may still pay, be it for the sign-up fee or for credit. */
export const selectIsPaymentOpen = (state: RootState) =>
  isAhead(state, state.payment.asyncPaymentEnd) && selectPaymentState(state) !== 'PUSH_COMPLETED';
/** Those that settle the sign-up fee. */
export const selectSignUpCodes = (state: RootState) =>
  selectPackages(state).flatMap(({ code, signup }) => (signup ? code : []));
const selectHasSource = (state: RootState) => selectPaymentState(state) === SOURCE_ADDED;
const selectIsFeeBarredFrom = (state: RootState, payer: string) =>
  selectSignUpCodes(state).length > 0 &&
  !selectCustomer(state).signupFeeSettled &&
  !selectSignupFeePaymentSources(state).includes(payer);
/** Whoever owes a fee or a source that no bank gives would buy credit there, and still could not ride. */
export const selectIsBankOfNoUse = (state: RootState) =>
  selectIsFeeBarredFrom(state, ASYNC) ||
  (selectPayment(state).obligatory && !selectHasSource(state));
/** Whether a new rider buys the package that settles their fee, or credit: a bank may not pay every fee. */
export const selectSellsFee = (state: RootState, isAtBank: boolean) =>
  selectSignUpCodes(state).length > 0 &&
  (!isAtBank || selectSignupFeePaymentSources(state).includes(ASYNC));
/** Whoever has one and owes a fee that it may not pay: no other source may either. */
export const selectIsSourceOfNoUse = (state: RootState) =>
  selectHasSource(state) && selectIsFeeBarredFrom(state, CREDIT_CARD);

/** A card is not the only kind of source that can be added here. */
export function selectHasSourceChoice(state: RootState) {
  const methods = selectPayment(state);
  return methods.paypal || (methods.applePay && applePay.existsHere);
}

/** Where riders add a source outside their sign-up. */
export const selectSourceScreen = (state: RootState) =>
  selectHasSourceChoice(state) ? 'AllRecurringPayments' : 'AddCreditCard';
export const selectIsSignUpPackage = (state: RootState, code: string) =>
  selectSignUpCodes(state).includes(code);
/** Of everybody who has bought on this phone. */
export const selectAllAtBank = (state: RootState) =>
  state.payment.purchasesAtBank.filter(({ end }) => isAhead(state, end));
/** Who it is, or was, need not be known yet: then it may be the same rider. */
function isTheirs(state: RootState, { rider }: { rider: string }) {
  const { referralCode } = selectCustomer(state);
  return !referralCode || !rider || rider === referralCode;
}
const selectPurchasesAtBank = (state: RootState) =>
  selectAllAtBank(state).filter((purchase) => isTheirs(state, purchase));
/** So long the rider's bank may still pay the sign-up fee by itself. */
export const selectFeePaymentEnd = (state: RootState) =>
  selectPurchasesAtBank(state).findLast(({ paysFee, isPush }) => paysFee && isPush)?.end;
/** Whoever buys this again may pay for it twice. */
export function selectIsAtBank(state: RootState, code: string) {
  const isFee = selectIsSignUpPackage(state, code);
  return selectPurchasesAtBank(state).some(
    ({ packageCode, paysFee }) => packageCode === code || (isFee && paysFee),
  );
}
export const selectSelectedBalance = (state: RootState) => state.payment.selectedBalance;
export const selectBalanceHistory = (state: RootState) => state.payment.balanceHistory;

export const selectCards = (state: RootState) => state.payment.creditCards.cards;
/** It pays for the rider's rides, and for whatever they buy without choosing another. */
export const selectDefaultSource = (state: RootState) => selectCards(state)[0];
/** Such a card buys no package or pass without Apple Pay's sheet, where the rider confirms the charge. */
export const selectNeedsApplePay = (state: RootState) =>
  isApplePaySource(selectDefaultSource(state));
/** Where only credit pays, nobody is asked for a card; one that is there can be replaced and removed. */
export function selectShowsSources(state: RootState) {
  const { wallet, packages } = selectNavigation(state);
  return wallet || !packages || selectCards(state).length > 0;
}
export const selectAreCardsKnown = (state: RootState) => state.payment.creditCards.isKnown;
/** The first list is on its way: a rider with a card may seem to have none. */
export const selectAreCardsAwaited = ({ payment: { creditCards } }: RootState) =>
  creditCards.inProgress && !creditCards.isKnown;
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
export function selectAwaitedSource(state: RootState) {
  const { awaitedSource } = state.payment;
  return awaitedSource && isTheirs(state, awaitedSource) ? awaitedSource : null;
}
export const selectIsOpeningPaypal = (state: RootState) => state.payment.openPaypal.inProgress;
export const selectIsDeletingSource = ({ payment }: RootState) =>
  payment.deletePaymentSource.inProgress || payment.deleteBusinessPaymentSource.inProgress;
export const selectIsSettingDefault = ({ payment }: RootState) =>
  payment.setPaymentDefault.inProgress || payment.setBusinessPaymentDefault.inProgress;

export const selectUnpaidInvoices = (state: RootState) => state.payment.unpaidInvoices.invoices;
export const getPaymentProgress = (state: RootState) => state.payment.payInvoices.inProgress;

/** Whose price is charged: the closest branch's, or, where none is near, that of the packages on show. */
export const selectPurchaseBranchId = (state: RootState) =>
  selectClosestBranchId(state) || selectPackagesBranchId(state);

/** A package or pass as it is sold now. */
const findOffer = (state: RootState, packageCode: string): Package | undefined =>
  [...selectPackages(state), ...selectRidePasses(state)].find(({ code }) => code === packageCode);

/** Nothing while it is not for sale. */
export const selectPriceText = (state: RootState, packageCode: string) =>
  priceTextOf(findOffer(state, packageCode));

/** What Apple Pay's sheet asks for: today's price of this package or pass, or, without one, nothing but a card. */
export function selectApplePayRequest(state: RootState, packageCode?: string) {
  const merchant = state.auth.settings['payment.applepay'];
  const offer = packageCode ? findOffer(state, packageCode) : undefined;
  const price = packageCode ? offer && priceToPay(offer) : 0;
  const currency = offer?.currency ?? selectBranchCurrency(state);
  // Nobody pays what isn't known.
  return merchant && currency && price !== undefined ? { merchant, currency, price } : undefined;
}

/** Of the balance that the wallet shows; a rider may have none yet. */
export const selectBalanceCurrency = (state: RootState) =>
  selectShownBalance(state)?.currency ?? selectBranchCurrency(state);

export const selectRentalAdditions = (state: RootState) => state.map.getRentalAdditions.additions;
export const selectInsuranceAddition = (state: RootState) =>
  selectRentalAdditions(state).find(({ code }) => code === INSURANCE);
