import type { RootState } from '@/core/store/state';
import { editCustomerWithoutRedirection } from '@/signin/store/actions';
import { selectCustomer, selectInsurance } from '@/signin/store/selectors';
import { type Step, testFaults } from '@/testing/faults';
import { getPackages, redeemVoucher } from '@/wallet/store/actions';
import { orderAtBank, orderOf } from '@/wallet/store/wallet.fixture';
import { createInvoices } from '../../../sandbox/payments/invoices';
import { createOutsidePages } from '../../../sandbox/payments/pages';
import { createProviders } from '../../../sandbox/payments/providers';
import { createAccounts } from '../../../sandbox/wallet/accounts';
import * as actions from './actions';
import { addByAdyen, addByCheckout, applePayToken, setUpPayments } from './payments.fixture';
import { selectBusinessCards, selectCards, selectUnpaidInvoices } from './selectors';

const app = setUpPayments();

type Of = actions.OfPayer;
const limit = 60_000;

const lastFours = (sources: { last4?: string }[]) => sources.map(({ last4 }) => last4);
const held = (of: Of) => lastFours(app.payerOf(of).paymentSources);

const ofSources = (whose: () => Of, provider = 'ADYEN') => ({
  limit,
  async before() {
    app.use(provider);
    // The rider's own cards say nothing about the company's.
    if (whose().userGroupId) await app.hold(['3333']);
    await app.hold(['1111', '2222'], whose());
    return whose();
  },
  agrees: (state: RootState, of: Of) =>
    String(lastFours((of.userGroupId ? selectBusinessCards : selectCards)(state))) ===
    String(held(of)),
});

const sourceSteps = (name: string, whose: () => Of): Record<string, Step<Of>> => ({
  [`${name}: set the default`]: {
    ...ofSources(whose),
    request: { path: '/payment', method: 'PUT' },
    press: (of) => actions.makeDefaultOf({ sourceId: '2222', ...of }),
    count: (of) => held(of)[0] === '2222',
  },
  [`${name}: delete`]: {
    ...ofSources(whose),
    request: { path: '/payment', method: 'DELETE' },
    press: (of) => actions.deleteSourceOf({ sourceId: '2222', ...of }),
    count: (of) => !held(of).includes('2222'),
  },
  [`${name}: add an encrypted card`]: {
    ...ofSources(whose),
    request: { path: '/payment/cc', method: 'POST' },
    press: (of) => addByAdyen(undefined, of),
    count: (of) => held(of).length,
    mayComeLate: true,
  },
});

const own = () => ({});

const byCheckout = {
  ...ofSources(own, 'CHECKOUT'),
  press: () => addByCheckout(),
  count: (of: Of) => held(of).includes('4242'),
};

/** These steps only open a page. Nothing is stored or paid yet. */
const opensPage = {
  limit,
  before: own,
  count: () => app.open.mock.calls.length,
  /** The page that the rider was shown last can still be confirmed. */
  agrees() {
    const [address] = app.open.mock.lastCall ?? [];
    if (!address) return true;
    const page = app.world.use(createOutsidePages).find(/page_\w+/.exec(address)?.[0] ?? '');
    return page !== undefined && !page.outcome;
  },
};

const ofFee = {
  async before() {
    app.rider.customer.signupFeeSettled = false;
    app.world.use(createAccounts).of(app.rider).vouchers.length = 0;
    app.store.dispatch(getPackages());
    app.store.dispatch(actions.setUnderWay({ asyncPaymentEnd: 0 }));
    await app.hold(['1111']);
    return {};
  },
  agrees: (state: RootState) =>
    selectCustomer(state).signupFeeSettled === app.rider.customer.signupFeeSettled,
  thanks: /Thank you for buying|Successfully added/,
};

const unpaid = () => app.world.use(createInvoices).unpaid(app.rider);

testFaults<Of>(app, {
  ...sourceSteps('own', own),
  ...sourceSteps('group', app.group),
  'tokenise a card': { ...byCheckout, request: { path: '/providers/tokens', method: 'POST' } },
  'add a tokenised card': { ...byCheckout, request: { path: '/payment/cc', method: 'POST' } },
  'add Apple Pay': {
    ...ofSources(own),
    request: { path: '/payment/applepay' },
    press: () => actions.addApplePay({ token: applePayToken() }),
    count: (of) => held(of).length,
    mayComeLate: true,
  },
  'complete a hosted form': {
    ...ofSources(own),
    async before() {
      app.use('APCOPAY');
      await app.hold([]);
      const { xml = '' } = app.world.use(createProviders).setUp(app.rider);
      const page = app.world.use(createOutsidePages).find(/page_\w+/.exec(xml)?.[0] ?? '');
      page?.confirm({ number: '4242424242424242', owner: 'A', expiry: '09/39', cvc: '123' });
      page?.leaveTo(true);
      return {};
    },
    request: { path: '/payment/cc', method: 'POST' },
    press: () => actions.postApcoPayment({}),
    mayRepeat: true,
    count: () =>
      app.world.record
        .list({ method: 'POST', path: '/payment/cc' })
        .some(({ status }) => status === 200),
  },
  'open PayPal': {
    ...opensPage,
    request: { path: '/payment/paypal' },
    press: () => actions.openPaypal({}),
  },
  'start a bank payment': {
    ...opensPage,
    request: { path: '/packages/buy' },
    press: () => orderAtBank('CREDIT_12'),
  },
  'pay the fee': {
    ...ofFee,
    limit,
    request: { path: '/packages/buy' },
    press: () => orderOf('SIGNUP_BASIC'),
    count: () => app.charges().length,
  },
  'redeem a code for the fee': {
    ...ofFee,
    request: { path: '/vouchers/redeem' },
    press: () => redeemVoucher({ voucherCode: 'FREESTART', signUpFee: true }),
    count: () => app.rider.customer.signupFeeSettled,
  },
  'pay invoices': {
    limit,
    async before() {
      const invoice = { rider: app.rider, title: 'Ride', amountInCents: 320, isPaid: false };
      app.world.use(createInvoices).issue(invoice);
      app.world.use(createInvoices).issue({ ...invoice, retryable: false });
      app.store.dispatch(actions.requestUnpaidInvoices());
      await app.hold(['1111']);
      return {};
    },
    request: { path: '/invoices/retry' },
    press: () => actions.payUnpaidInvoices(),
    count: () => app.charges().length,
    agrees: (state) => selectUnpaidInvoices(state).length === unpaid().length,
    thanks: /Thank you for paying/,
  },
  'take damage protection': {
    async before() {
      app.rider.customer.customProperties.insurance = false;
      await app.hold(['1111']);
      return {};
    },
    request: { path: '/customers', method: 'PATCH' },
    press: () => editCustomerWithoutRedirection({ customProperties: { insurance: true } }),
    count: () => app.rider.customer.customProperties.insurance,
    agrees: (state) =>
      Boolean(selectInsurance(state)) === app.rider.customer.customProperties.insurance,
  },
});
