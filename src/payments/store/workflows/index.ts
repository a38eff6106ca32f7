/*
 * Binds payment actions to the workflows that carry them out. Actions that add, change or remove a
 * source, or pay, go through leading, and loads go through latest. Workflows also start one
 * another through this table: getAdyenToken$ and getCheckoutToken$ end by putting an add action,
 * which brings the token to the adding workflows, and addSheetCard$ hands a group's card to
 * scheduleGetCreditCards$.
 */
import { every, latest, leading } from '@/core/store/listeners';
import { setAppState } from '@/signin/store/actions';
import * as actions from '../actions';
import * as adding from './adding';
import { getBalanceHistory$, redirectToSingleRentalHistoryScreen$ } from './history';
import { payInvoices$, requestUnpaidInvoices$ } from './invoices';
import * as providers from './providers';
import { postAsyncPayment$, processPaypalCard$ } from './push';
import * as sources from './sources';
import { comeBack$, storeUnderWay$ } from './underWay';

export function* paymentSagas() {
  yield* latest(actions.getCreditCards, sources.getCreditCards$);
  yield* latest(actions.getBusinessCreditCards, sources.getBusinessCreditCards$);
  yield* latest(actions.scheduleGetCreditCards, sources.scheduleGetCreditCards$);
  yield* leading(actions.setPaymentDefault, sources.setPaymentDefault$);
  yield* leading(actions.setBusinessPaymentDefault, sources.setBusinessPaymentDefault$);
  yield* leading(actions.deletePaymentSource, sources.deletePaymentSource$);
  yield* leading(actions.deleteBusinessPaymentSource, sources.deleteBusinessPaymentSource$);

  const { untilLeft, getStripeSetup$, getApcoPayment$ } = providers;
  // The clear action ends a set-up that is still loading, so its success can't fill a form that
  // has been opened since.
  yield* latest(actions.getStripeSetup, untilLeft(getStripeSetup$, actions.clearStripeSetup));
  yield* latest(actions.getApcoPayment, untilLeft(getApcoPayment$, actions.clearApcoPayment));
  yield* leading(actions.getAdyenToken, providers.getAdyenToken$);
  yield* leading(actions.getCheckoutToken, providers.getCheckoutToken$);
  yield* leading(actions.postApcoPayment, providers.postApcoPayment$);
  yield* leading(actions.openPaypal, providers.openPaypal$);

  yield* leading(actions.addCreditCard, adding.addCreditCard$);
  yield* leading(actions.addBusinessCreditCard, adding.addBusinessCreditCard$);
  yield* leading(actions.addApplePay, adding.addApplePay$);
  yield* leading(actions.addSheetCard, adding.addSheetCard$);

  yield* leading(actions.postAsyncPayment, postAsyncPayment$);
  yield* latest(actions.processPaypalCard, processPaypalCard$);
  // awaitPayment and awaitSource both create this action, so either note reaches the storage here.
  // storeUnderWay$ takes the payment state from the store, not from the payload.
  yield* latest(actions.setUnderWay, storeUnderWay$, { survivesLogout: true });
  // comeBack$ returns at once unless the app has become active on a sign-up screen, and it stops
  // looking when the rider leaves that screen.
  yield* every(setAppState, comeBack$);

  yield* latest(actions.requestUnpaidInvoices, requestUnpaidInvoices$);
  yield* leading(actions.payUnpaidInvoices, payInvoices$);
  yield* latest(actions.getBalanceHistory, getBalanceHistory$);
  yield* latest(actions.redirectToSingleRentalHistory, redirectToSingleRentalHistoryScreen$);
}
