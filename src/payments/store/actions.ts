import { createAction } from '@reduxjs/toolkit';
import type {
  AdyenCard,
  BalanceHistoryEntry,
  CheckoutCard,
  Invoice,
  PaymentSetup,
  PaymentSource,
  PushPaymentRequest,
} from '@/core/records/payment';
import { createRemoteActions } from '@/core/store/actions';
import type { UnderWay } from '../underWay';

/** A business group that the rider owns. */
export interface OfGroup {
  userGroupId: number;
}

/** The rider's own sources, or those of a group. */
export type OfPayer = Partial<OfGroup>;

export interface SourceChange {
  sourceId: string;
  /** Called after a success. */
  closeModal?: () => void;
}

// Listing and changing sources

export const [getCreditCards, getCreditCardsSuccess, getCreditCardsFail] = createRemoteActions<
  void,
  PaymentSource[]
>('[PAYMENT] get credit cards');

export const [getBusinessCreditCards, getBusinessCreditCardsSuccess, getBusinessCreditCardsFail] =
  createRemoteActions<OfGroup, PaymentSource[]>('[PAYMENT] get business credit cards');

export const getSourcesOf = ({ userGroupId }: OfPayer) =>
  userGroupId ? getBusinessCreditCards({ userGroupId }) : getCreditCards();

export const scheduleGetCreditCards = createAction(
  '[PAYMENT] get credit cards for 30 sec',
  (payload: OfPayer = {}) => ({ payload }),
);

export const [setPaymentDefault, setPaymentDefaultSuccess, setPaymentDefaultFail] =
  createRemoteActions<SourceChange>('[PAYMENT] set payment source default');

export const [
  setBusinessPaymentDefault,
  setBusinessPaymentDefaultSuccess,
  setBusinessPaymentDefaultFail,
] = createRemoteActions<SourceChange & OfGroup>('[PAYMENT] set business payment source default');

export const [deletePaymentSource, deletePaymentSourceSuccess, deletePaymentSourceFail] =
  createRemoteActions<SourceChange>('[PAYMENT] delete payment source');

export const [
  deleteBusinessPaymentSource,
  deleteBusinessPaymentSourceSuccess,
  deleteBusinessPaymentSourceFail,
] = createRemoteActions<SourceChange & OfGroup>('[PAYMENT] delete business payment source');

export const makeDefaultOf = ({ userGroupId, ...change }: SourceChange & OfPayer) =>
  userGroupId ? setBusinessPaymentDefault({ ...change, userGroupId }) : setPaymentDefault(change);

export const deleteSourceOf = ({ userGroupId, ...change }: SourceChange & OfPayer) =>
  userGroupId
    ? deleteBusinessPaymentSource({ ...change, userGroupId })
    : deletePaymentSource(change);

/** Sets the source that the details screen shows. `defaultParam` says whether it is the default one. */
export const setCardDetails = createAction<{ card: PaymentSource; defaultParam: boolean }>(
  '[PAYMENT] set payment',
);

// Adding a source

export const [getStripeSetup, getStripeSetupSuccess, getStripeSetupFail] = createRemoteActions<
  OfPayer,
  PaymentSetup
>('[PAYMENT] get stripe setup intent');

export const clearStripeSetup = createAction('[PAYMENT] clear stripe setup intent');

export const [getAdyenToken, getAdyenTokenSuccess, getAdyenTokenFail] = createRemoteActions<
  OfPayer & { cardInfo: AdyenCard },
  string
>('[PAYMENT] get Adyen');

export const [getCheckoutToken, getCheckoutTokenSuccess, getCheckoutTokenFail] =
  createRemoteActions<OfPayer & { cardInfo: CheckoutCard }, { token: string }>(
    '[PAYMENT] get checkout token',
  );

/** Every request for a card's token, with the name of its state. A new provider's request is added here. */
export const CARD_TOKENS = [
  { ask: getAdyenToken, state: 'getAdyenToken' },
  { ask: getCheckoutToken, state: 'checkoutPayment' },
] as const;
export type CardTokenRequest = ReturnType<(typeof CARD_TOKENS)[number]['ask']>;

export const [addCreditCard, addCreditCardSuccess, addCreditCardFail] = createRemoteActions<{
  token: string;
}>('[PAYMENT] add credit card');

/** The bank has to confirm the card. The success has the same type, so the type doesn't prove that a card is stored. */
export const addCreditCardRedirect = createAction(addCreditCardSuccess.type);

export const [addBusinessCreditCard, addBusinessCreditCardSuccess, addBusinessCreditCardFail] =
  createRemoteActions<OfGroup & { token: string }>('[PAYMENT] add business credit card');

/** For a provider whose card form is a web page. */
export const [getApcoPayment, getApcoPaymentSuccess, getApcoPaymentFail] = createRemoteActions<
  OfPayer,
  PaymentSetup
>('[PAYMENT] add apco payment');

/** The hosted form has closed, and its set-up can't be used again. */
export const clearApcoPayment = createAction('[PAYMENT] clear apco payment');

export const [postApcoPayment, postApcoPaymentSuccess, postApcoPaymentFail] =
  createRemoteActions<OfPayer>('[PAYMENT] post apco payment');

/** The token is Apple Pay's payment data as JSON text. */
export const addApplePay = createAction<OfPayer & { token: string; onAdded?: () => void }>(
  '[PAYMENT] add apple pay',
);

/** The provider's own sheet has stored a card. The backend hears of it from the provider. */
export const addSheetCard = createAction<OfPayer>('[PAYMENT] add sheet card');

export const openPaypal = createAction<OfPayer>('[PAYMENT] open paypal');
/** PayPal's page is open. The link that leads back says whether the source was added. */
export const openPaypalDone = createAction('[PAYMENT] open paypal done');
export const openPaypalFail = createAction<unknown>('[PAYMENT] open paypal fail');

/** A new rider has come back from PayPal or from their bank. */
export const processPaypalCard = createAction('[PAYMENT] initiate paypal on signup');

// Paying through the rider's bank

export const [postAsyncPayment, postAsyncPaymentSuccess, postAsyncPaymentFail] =
  createRemoteActions<PushPaymentRequest & { closeDialog?: () => void }, { url: string }>(
    '[PAYMENT] post ideal payment',
  );

/** Whether the last payment at the rider's bank has failed. */
export const setAsyncPaymentStatus = createAction<boolean>('[PAYMENT] set asyn payment status');

export const setUnderWay = createAction<Partial<UnderWay>>('[PAYMENT] set under way');

// Invoices and balances

export const [requestUnpaidInvoices, requestUnpaidInvoicesSuccess, requestUnpaidInvoicesFail] =
  createRemoteActions<void, Invoice[]>('[PAYMENT] request unpaid invoices');

export const [payUnpaidInvoices, payUnpaidInvoicesSuccess, payUnpaidInvoicesFail] =
  createRemoteActions<void, void>('[PAYMENT] pay unpaid invoices');

export const [getBalanceHistory, getBalanceHistorySuccess, getBalanceHistoryFail] =
  createRemoteActions<
    { balanceId: number; pageNumber: number },
    { balanceHistory: BalanceHistoryEntry[]; nextPage: number; allBalancesFetched: boolean }
  >('[PAYMENT] get balance history');

/** Clears the history, and drops a page that is still loading. */
export const setInitialBalanceHistory = createAction('[PAYMENT] get balance history initial');

export const redirectToSingleRentalHistory = createAction<{ rentalId: number }>(
  '[PAYMENT] get balance history single rental',
);

export const setSelectedBalance = createAction<string>('[PAYMENT] set selected account');
