import { logoutUser } from '@/core/store/actions';
import { latest, writing } from '@/core/store/listeners';
import { lookLater$ } from '@/core/store/poll';
import * as actions from '../actions';
import * as adding from './adding';
import { getBalanceHistory$, redirectToSingleRentalHistoryScreen$ } from './history';
import { payInvoices$, requestUnpaidInvoices$ } from './invoices';
import * as providers from './providers';
import { postAsyncPayment$, processPaypalCard$ } from './push';
import * as sources from './sources';
import { storeUnderWay$ } from './underWay';

export function* paymentSagas() {
  yield* latest(actions.getCreditCards, sources.getCreditCards$);
  yield* latest(actions.getBusinessCreditCards, sources.getBusinessCreditCards$);
  yield* latest(actions.scheduleGetCreditCards, sources.scheduleGetCreditCards$);
  yield* writing(actions.setPaymentDefault, sources.setPaymentDefault$);
  yield* writing(actions.setBusinessPaymentDefault, sources.setBusinessPaymentDefault$);
  yield* writing(actions.deletePaymentSource, sources.deletePaymentSource$);
  yield* writing(actions.deleteBusinessPaymentSource, sources.deleteBusinessPaymentSource$);
  for (const changed of [
    actions.setPaymentDefaultSuccess,
    actions.setBusinessPaymentDefaultSuccess,
    actions.deletePaymentSourceSuccess,
    actions.deleteBusinessPaymentSourceSuccess,
  ]) {
    yield* latest(changed, ({ payload }) => lookLater$(() => sources.loadSources$(payload)));
  }

  const { untilLeft, getStripeSetup$, getApcoPayment$ } = providers;
  yield* latest(actions.getStripeSetup, untilLeft(getStripeSetup$, actions.clearStripeSetup));
  yield* latest(actions.getApcoPayment, untilLeft(getApcoPayment$, actions.clearApcoPayment));
  yield* writing(actions.getAdyenToken, providers.getAdyenToken$);
  yield* writing(actions.getCheckoutToken, providers.getCheckoutToken$);
  yield* writing(actions.postApcoPayment, providers.postApcoPayment$);
  yield* writing(actions.openPaypal, providers.openPaypal$);

  yield* writing(actions.addCreditCard, adding.addCreditCard$);
  yield* writing(actions.addBusinessCreditCard, adding.addBusinessCreditCard$);
  yield* writing(actions.addApplePay, adding.addApplePay$);
  yield* writing(actions.addSheetCard, adding.addSheetCard$);

  yield* writing(actions.postAsyncPayment, postAsyncPayment$);
  yield* latest(actions.processPaypalCard, processPaypalCard$);
  for (const change of [
    actions.setUnderWay,
    actions.sourceReturned,
    actions.paymentMade,
    actions.paymentDeclined,
    logoutUser,
  ]) {
    yield* latest(change, storeUnderWay$, { survivesLogout: true });
  }

  yield* latest(actions.requestUnpaidInvoices, requestUnpaidInvoices$);
  yield* writing(actions.payUnpaidInvoices, payInvoices$);
  yield* latest(actions.payUnpaidInvoicesSuccess, () => lookLater$(requestUnpaidInvoices$));
  yield* latest(actions.getBalanceHistory, getBalanceHistory$);
  yield* latest(actions.redirectToSingleRentalHistory, redirectToSingleRentalHistoryScreen$);
}
