import { type ActionReducerMapBuilder, createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { begin, end, fail, idle, idleWith } from '@/core/store/operation';
import * as actions from './actions';
import { emptyBalanceHistory, initialState, type PaymentState } from './state';

type Cases = ActionReducerMapBuilder<PaymentState>;

function foldSources(cases: Cases) {
  cases
    .addCase(actions.getCreditCards, begin('creditCards'))
    .addCase(actions.getCreditCardsSuccess, (state, { payload }) => {
      state.creditCards = idleWith({ cards: payload, isKnown: true });
    })
    .addCase(actions.getCreditCardsFail, fail('creditCards'))

    .addCase(actions.getBusinessCreditCards, begin('businessCreditCards'))
    .addCase(actions.getBusinessCreditCardsSuccess, (state, { payload }) => {
      state.businessCreditCards = idleWith({ businessCards: payload });
    })
    .addCase(actions.getBusinessCreditCardsFail, fail('businessCreditCards'))

    .addCase(actions.setPaymentDefault, begin('setPaymentDefault'))
    .addCase(actions.setPaymentDefaultSuccess, end('setPaymentDefault'))
    .addCase(actions.setPaymentDefaultFail, fail('setPaymentDefault'))

    .addCase(actions.setBusinessPaymentDefault, begin('setBusinessPaymentDefault'))
    .addCase(actions.setBusinessPaymentDefaultSuccess, end('setBusinessPaymentDefault'))
    .addCase(actions.setBusinessPaymentDefaultFail, fail('setBusinessPaymentDefault'))

    .addCase(actions.deletePaymentSource, begin('deletePaymentSource'))
    .addCase(actions.deletePaymentSourceSuccess, end('deletePaymentSource'))
    .addCase(actions.deletePaymentSourceFail, fail('deletePaymentSource'))

    .addCase(actions.deleteBusinessPaymentSource, begin('deleteBusinessPaymentSource'))
    .addCase(actions.deleteBusinessPaymentSourceSuccess, end('deleteBusinessPaymentSource'))
    .addCase(actions.deleteBusinessPaymentSourceFail, fail('deleteBusinessPaymentSource'))

    .addCase(actions.setCardDetails, (state, { payload }) => {
      state.cardDetails = payload;
    });
}

function foldProviders(cases: Cases) {
  cases
    .addCase(actions.getStripeSetup, (state) => {
      Object.assign(state.stripePayment, { inProgress: true, stripeSetup: undefined });
    })
    .addCase(actions.getStripeSetupSuccess, (state, { payload }) => {
      state.stripePayment = idleWith({ stripeSetup: payload });
    })
    .addCase(actions.getStripeSetupFail, fail('stripePayment'))
    .addCase(actions.clearStripeSetup, (state) => {
      state.stripePayment = idleWith({ stripeSetup: undefined });
    })

    .addCase(actions.getAdyenToken, begin('getAdyenToken'))
    .addCase(actions.getAdyenTokenSuccess, (state, { payload }) => {
      state.getAdyenToken = idleWith({ sprite: payload });
    })
    .addCase(actions.getAdyenTokenFail, fail('getAdyenToken'))

    .addCase(actions.getCheckoutToken, begin('checkoutPayment'))
    .addCase(actions.getCheckoutTokenSuccess, (state, { payload }) => {
      state.checkoutPayment = idleWith({ checkout: payload });
    })
    .addCase(actions.getCheckoutTokenFail, fail('checkoutPayment'))

    .addCase(actions.getApcoPayment, begin('getApcoPayment'))
    .addCase(actions.getApcoPaymentSuccess, (state, { payload }) => {
      state.getApcoPayment = idleWith({ response: payload });
    })
    .addCase(actions.getApcoPaymentFail, fail('getApcoPayment'))
    .addCase(actions.clearApcoPayment, (state) => {
      state.getApcoPayment = idleWith({ response: {} });
    })

    .addCase(actions.postApcoPayment, begin('postApcoPayment'))
    .addCase(actions.postApcoPaymentSuccess, (state, { payload }) => {
      state.postApcoPayment = idleWith({ response: payload });
    })
    .addCase(actions.postApcoPaymentFail, fail('postApcoPayment'));
}

function foldAdding(cases: Cases) {
  cases
    .addCase(actions.addCreditCard, begin('addCreditCard'))
    .addCase(actions.addApplePay, begin('addCreditCard'))
    .addCase(actions.addSheetCard, begin('addCreditCard'))
    // `addCreditCardRedirect` has the same type, and ends a group's progress, too.
    .addCase(actions.addCreditCardSuccess, (state, { payload }) => {
      state.addCreditCard = idleWith({ card: payload });
      state.addBusinessCreditCard.inProgress = false;
    })
    .addCase(actions.addCreditCardFail, fail('addCreditCard'))

    .addCase(actions.addBusinessCreditCard, begin('addBusinessCreditCard'))
    .addCase(actions.addBusinessCreditCardSuccess, (state, { payload }) => {
      state.addBusinessCreditCard = idleWith({ card: payload });
    })
    .addCase(actions.addBusinessCreditCardFail, fail('addBusinessCreditCard'))

    .addCase(actions.openPaypal, begin('openPaypal'))
    .addCase(actions.openPaypalDone, end('openPaypal'))
    .addCase(actions.openPaypalFail, fail('openPaypal'));
}

function foldMoney(cases: Cases) {
  cases
    .addCase(actions.postAsyncPayment, begin('postAsyncPayment'))
    .addCase(actions.postAsyncPaymentSuccess, (state, { payload }) => {
      state.postAsyncPayment = idleWith({ response: payload });
    })
    .addCase(actions.postAsyncPaymentFail, fail('postAsyncPayment'))
    .addCase(actions.setUnderWay, (state, { payload }) => {
      Object.assign(state, payload);
    })
    .addCase(actions.setAsyncPaymentStatus, (state, { payload }) => {
      state.failAsyncPayment = payload;
    })

    .addCase(actions.requestUnpaidInvoices, begin('unpaidInvoices'))
    .addCase(actions.requestUnpaidInvoicesSuccess, (state, { payload }) => {
      state.unpaidInvoices = idleWith({ invoices: payload });
    })
    .addCase(actions.requestUnpaidInvoicesFail, fail('unpaidInvoices'))

    .addCase(actions.payUnpaidInvoices, begin('payInvoices'))
    .addCase(actions.payUnpaidInvoicesSuccess, end('payInvoices'))
    .addCase(actions.payUnpaidInvoicesFail, fail('payInvoices'))

    .addCase(actions.getBalanceHistory, begin('balanceHistory'))
    .addCase(actions.getBalanceHistorySuccess, (state, { payload }) => {
      const { balanceHistory, ...paging } = payload;
      state.balanceHistory.balanceHistoryList.push(...balanceHistory);
      Object.assign(state.balanceHistory, paging, idle());
    })
    .addCase(actions.getBalanceHistoryFail, fail('balanceHistory'))
    .addCase(actions.setInitialBalanceHistory, (state) => {
      state.balanceHistory = emptyBalanceHistory();
    })

    .addCase(actions.setSelectedBalance, (state, { payload }) => {
      state.selectedBalance = payload;
    });
}

export const paymentReducer = createReducer(initialState, (cases) => {
  for (const fold of [foldSources, foldProviders, foldAdding, foldMoney]) fold(cases);
  cases
    .addCase(logoutUser, initialState)
    // A card's token can be used only once.
    .addMatcher(isAnyOf(actions.addCreditCard, actions.addBusinessCreditCard), (state) => {
      state.getAdyenToken.sprite = undefined;
      state.checkoutPayment.checkout = {};
    });
});
