import { forgetTry } from '@/core/client/keys';
import { ADD_PAYMENT_ROUTE, BUY_PACKAGE_ROUTE } from '@/core/constants';
import { NavigationService, navigationRef, type RouteName } from '@/core/navigation';
import { hasFailed } from '@/core/store/operation';
import { getIsOnlyTavikUser } from '@/core/utils/tavik';
import { reporter } from '@/platform/reporter';
import { storage } from '@/platform/storage';
import {
  checkSignUpFee,
  editCustomerWithoutRedirection,
  getCustomer,
  getCustomerSuccess,
  isSignedIn,
  logoutUser,
  redirection,
} from '@/signin/store/actions';
import { selectBalances, selectCustomer } from '@/signin/store/selectors';
import { dismissAlerts, moveTo, pass } from '@/testing/app';
import { getPackages } from '@/wallet/store/actions';
import { orderAtBank, orderOf } from '@/wallet/store/wallet.fixture';
import { createInvoices } from '../../../sandbox/payments/invoices';
import { createProviders, SHEET_DELAY } from '../../../sandbox/payments/providers';
import { createPurchases } from '../../../sandbox/payments/purchases';
import { createSources } from '../../../sandbox/payments/sources';
import { loadUnderWay } from '../underWay';
import * as actions from './actions';
import { addByAdyen, addByCheckout, applePayToken, setUpPayments } from './payments.fixture';
import {
  selectBalanceHistory,
  selectCards,
  selectIsAddingSource,
  selectIsAtBank,
  selectIsPaymentOpen,
  selectSourcesOf,
  selectUnpaidInvoices,
} from './selectors';

const app = setUpPayments();
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();

const state = () => app.store.getState();
const sent = (method: string, path: string) => app.world.record.list({ method, path });

async function press(action: { type: string }, time = 4000) {
  app.store.dispatch(action);
  await pass(time);
}

function lookAt(name: RouteName) {
  const spies = [
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name } as never),
  ];
  return () => {
    for (const spy of spies) spy.mockRestore();
  };
}

beforeEach(async () => {
  const paid = { paymentState: 'SOURCE_ADDED', signupFeeSettled: true };
  Object.assign(app.rider.customer, { ...paid, signInMethods: [] });
  await app.hold(['1111']);
  app.store.dispatch(actions.setUnderWay({ asyncPaymentEnd: 0, purchasesAtBank: [] }));
  app.world.record.clear();
  navigate.mockClear();
  dismissAlerts();
});

/** What becomes of the rider's record, and the answers that do it. */
const LATE_RECORDS = [
  ["can't be reloaded", () => ({ status: 500, body: '' })],
  ['does not know of it yet', () => ({ status: 200, body: { ...app.rider.customer } })],
] as const;

/** Whom the app has asked how they want to pay. */
async function beNewOn(screen: RouteName) {
  const open = { signupFeeSettled: false, paymentSourceIsAvailable: false };
  Object.assign(app.rider.customer, { ...open, paymentState: 'NONE' });
  await app.hold([]);
  const leave = lookAt(screen);
  await press(redirection());
  expect(navigate.mock.lastCall?.[0]).toBe('SignUpAllPayment');
  navigate.mockClear();
  return leave;
}

describe('adding a card', () => {
  test('what the phone encrypts, the provider reads', async () => {
    const { payload } = addByAdyen('3782 822463 10005');
    await press(actions.getAdyenToken({ cardInfo: { ...payload.cardInfo, cvc: '1234' } }));
    expect(selectCards(state())[0]).toMatchObject({
      brand: 'amex',
      last4: '0005',
      owner: 'Zoë Moß',
      expMonth: 9,
      expYear: 2039,
    });
  });

  test("a group's card that needs the bank opens its page, frees the form and stores nothing yet", async () => {
    const before = [...app.payerOf(app.group()).paymentSources];
    await press(addByAdyen('4000 0000 0000 3220', app.group()));
    expect(app.open.mock.calls).toEqual([[expect.stringContaining('/pay/page_')]]);
    expect([selectIsAddingSource(state()), navigate.mock.calls]).toEqual([false, []]);
    expect(app.payerOf(app.group()).paymentSources).toEqual(before);
    // The card's token is nobody's but the backend's.
    expect(Object.keys((await loadUnderWay()).awaitedSource ?? {})).toEqual([
      'rider',
      'userGroupId',
      'known',
    ]);
  });

  test('a card that the app has not loaded yet does not pass for the one whose answer was lost', async () => {
    app.world.use(createSources).add(app.rider, { type: 'CARD', last4: '9999', owner: 'A' });
    app.world.answers.arrange({ path: '/payment/cc', method: 'POST', status: 500, body: '' });
    await press(addByAdyen());
    expect(hasFailed(state().payment.addCreditCard.errors)).toBe(true);
    expect(dismissAlerts()).toHaveLength(1);
  });

  test('an answer that comes late takes nobody out of another screen', async () => {
    const leave = lookAt('TakePhoto');
    await press(addByAdyen());
    leave();
    expect([selectCards(state()).length, navigate.mock.calls]).toEqual([2, []]);
    expect(selectIsAddingSource(state())).toBe(false);
  });

  test('a card that its bank must confirm is not promised to a rider who has gone on', async () => {
    const leave = lookAt('Map');
    await press(addByAdyen('4000 0000 0000 3220'));
    leave();
    expect(app.open).not.toHaveBeenCalled();
    expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source could not be added/)]);
  });

  test('the form takes no second card until the rider has been led on from it', async () => {
    const leave = lookAt('AddCreditCard');
    app.world.answers.arrange({ path: '/customers', delay: 8000 });
    await press(addByAdyen(), 6000);
    expect([selectCards(state()).length, selectIsAddingSource(state())]).toEqual([2, true]);
    await pass(8000);
    leave();
    expect([navigate.mock.calls.length, selectIsAddingSource(state())]).toEqual([1, false]);
  });

  test('no second card can be typed while the first is being encrypted: it would be dropped', async () => {
    app.world.answers.arrange({ path: '/payment/cc', method: 'GET', delay: 3000 });
    await press(addByAdyen(), 1000);
    expect(selectIsAddingSource(state())).toBe(true);
    await pass(6000);
  });

  const setup = (body: object) => ({ path: '/payment/cc', method: 'GET', body });
  const add = (redirectToUrl: string) => ({
    path: '/payment/cc',
    method: 'POST',
    body: { redirectToUrl },
  });
  test.each([
    ['no key', addByAdyen, setup({})],
    ['a key that is none', addByAdyen, setup({ publicKey: 'pk' })],
    ['no address to tokenise at', addByCheckout, setup({ publicKey: 'pk' })],
    ['no secret for the sheet', () => actions.getStripeSetup({}), setup({ publicKey: 'pk' })],
    ['no hosted form', () => actions.getApcoPayment({}), setup({ url: 'javascript:1', xml: 'x' })],
    ['a bank page that is no web address', addByAdyen, add('intent://x')],
    ['a bank page that is not opened', addByAdyen, add('https://bank.example')],
    ['no PayPal page', () => actions.openPaypal({}), { path: '/payment/paypal', body: {} }],
  ])('%s is a failure, and told', async (_, action, answer) => {
    app.open.mockRejectedValue(new Error('Blocked'));
    app.world.answers.arrange(answer);
    await press(action());
    expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source could not be added/)]);
    expect(JSON.stringify(state().payment)).not.toContain('"inProgress":true');
    expect(app.open.mock.calls.flat().join()).not.toContain('intent');
  });

  test.each([200, 422])(
    'a provider that quotes the card with status %d leaves no trace of it',
    async (status) => {
      app.use('CHECKOUT');
      const report = jest.spyOn(reporter, 'captureException');
      const body = { token: 'tok', number: '4242424242424242', cvv: '123' };
      app.world.answers.arrange({ path: '/providers/tokens', status, body });
      await press(addByCheckout());
      expect(sent('POST', '/providers/tokens')).toHaveLength(1);
      const traces = [
        state(),
        jest.mocked(console.log).mock.calls,
        report.mock.calls,
        localStorage,
      ];
      expect(JSON.stringify(traces)).not.toMatch(/42424242|cvv/);
    },
  );

  test.each([
    [
      "the provider's sheet",
      actions.getStripeSetup,
      actions.clearStripeSetup,
      () => state().payment.stripePayment.stripeSetup,
    ],
    [
      'the hosted form',
      actions.getApcoPayment,
      actions.clearApcoPayment,
      () => state().payment.getApcoPayment.response.url,
    ],
  ])("what a company was given for %s is not its owner's", async (_, setUp, close, given) => {
    app.use(setUp === actions.getStripeSetup ? 'STRIPE' : 'APCOPAY');
    await press(setUp(app.group()));
    expect(given()).toBeDefined();
    const { userGroupId } = app.group();
    expect(sent('GET', '/payment/cc')).toMatchObject([
      { query: { userGroupId: String(userGroupId) } },
    ]);
    await press(close());
    app.world.answers.arrange({ path: '/payment/cc', method: 'GET', delay: 3000 });
    await press(setUp(app.group()), 1000);
    await press(close());
    expect(given()).toBeUndefined();
  });

  test.each([
    [
      'Apple Pay',
      '/payment/applepay',
      (group: actions.OfGroup) => actions.addApplePay({ ...group, token: applePayToken() }),
    ],
    ['PayPal', '/payment/paypal', actions.openPaypal],
  ])("a company's %s is asked for under its name", async (_, path, add) => {
    await press(add(app.group()));
    const query = { userGroupId: String(app.group().userGroupId) };
    expect(sent('POST', path)).toMatchObject([{ query }]);
  });

  test("a group's hosted form is completed and reloaded under the group's name", async () => {
    await press(actions.postApcoPayment(app.group()));
    const groups = (...requests: { query: object }[]) =>
      new Set(requests.map(({ query }) => Object(query).userGroupId));
    const { userGroupId } = app.group();
    expect(sent('POST', '/payment/cc')).toHaveLength(1);
    expect(groups(...sent('POST', '/payment/cc'), ...sent('GET', '/payment'))).toEqual(
      new Set([String(userGroupId)]),
    );
  });

  test.each([
    ['leads on once the backend lists it', true, []],
    [
      'is promised for the wallet after half a minute, and no second one is asked for',
      false,
      [expect.stringContaining('visible in the wallet any second')],
    ],
  ])("a card of the provider's sheet %s", async (_, arrives, told) => {
    app.use('STRIPE');
    await app.hold([]);
    const leave = lookAt('AddCreditCard');
    await press(actions.getStripeSetup({}));
    const token = state().payment.stripePayment.stripeSetup?.clientSecret;
    const card = { number: '4242424242424242', owner: 'A', expiry: '09/39', cvc: '123' };
    app.world.use(createProviders).completeSheet({ ...card, token });
    await press(actions.addSheetCard({ known: [] }), 10_000);
    expect([selectIsAddingSource(state()), navigate.mock.calls]).toEqual([true, []]);
    if (arrives) app.world.clock.advance(SHEET_DELAY);
    await pass(25_000);
    leave();
    expect(selectIsAddingSource(state())).toBe(false);
    expect(navigate.mock.calls.map(([name]) => name)).toEqual(['Map']);
    expect([selectCards(state()).length, dismissAlerts()]).toEqual([arrives ? 1 : 0, told]);
  });

  test.each(LATE_RECORDS)(
    'whoever has added a card can pay though their record %s',
    async (_, answerOf) => {
      app.rider.customer.signInMethods = ['TAVIK'];
      const leave = await beNewOn('AddCreditCard');
      expect(getIsOnlyTavikUser(selectCustomer(state()))).toBe(true);
      app.world.answers.arrange({ path: '/customers', ...answerOf(), times: 0 });
      await press(addByAdyen());
      leave();
      expect(navigate.mock.calls.map(([name]) => name)).toEqual(['SignUpFee']);
      expect(getIsOnlyTavikUser(selectCustomer(state()))).toBe(false);
      dismissAlerts();

      const [card] = selectCards(state());
      await press(actions.deletePaymentSource({ sourceId: card?.id ?? '' }));
      app.world.answers.clear();
      await press(getCustomer({ forceReload: true }));
      expect(selectCustomer(state()).paymentState).toBe('NONE');
    },
  );

  test.each([true, false])('a sheet that has failed, and took the card: %s', async (isTaken) => {
    app.use('STRIPE');
    await app.hold([]);
    const leave = lookAt('AddCreditCard');
    await press(actions.getStripeSetup({}));
    if (isTaken) app.world.use(createSources).add(app.rider, { type: 'CARD', owner: 'A' });
    // Any poll may list it before the sheet has closed.
    await press(actions.getSourcesOf({}));
    const onMissing = jest.fn();
    await press(actions.addSheetCard({ known: [], onMissing }), 10_000);
    leave();
    expect(onMissing).toHaveBeenCalledTimes(isTaken ? 0 : 1);
    expect(navigate.mock.calls.map(([name]) => name)).toEqual(isTaken ? ['Map'] : []);
  });

  test("a company's older card does not pass for the one whose sheet has failed", async () => {
    app.use('STRIPE');
    const company = app.group();
    // The owner's cards tell nothing of the company's.
    await app.hold([]);
    await app.hold(['2222'], company);
    const leave = lookAt('AddCreditCard');
    await press(actions.getStripeSetup(company));
    const { known = [] } = state().payment.stripePayment.stripeSetup ?? {};
    const onMissing = jest.fn();
    await press(actions.addSheetCard({ ...company, known, onMissing }), 10_000);
    leave();
    expect(onMissing).toHaveBeenCalledTimes(1);
    expect(navigate).not.toHaveBeenCalled();
  });

  test('no sheet opens over cards that the app could not load: one of them would pass for the new one', async () => {
    app.use('STRIPE');
    app.world.answers.arrange({ path: '/payment', method: 'GET', status: 500, body: '' });
    await press(actions.getStripeSetup({}));
    expect(state().payment.stripePayment.stripeSetup).toBeUndefined();
    expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source could not be added/)]);
  });

  test.each([
    ["the rider's", () => ({})],
    ["a company's", app.group],
  ])(
    "%s PayPal shows after the way back, also while nobody knows the rider's record",
    async (_, payerOf) => {
      const payer = payerOf();
      const { followPaymentReturn } =
        require('../paymentReturn') as typeof import('../paymentReturn');
      const known = app.payerOf(payer).paymentSources.map(({ id }) => id);
      const rider = app.rider.customer.referralCode;
      await press(getCustomerSuccess({}));
      await press(actions.setUnderWay({ awaitedSource: { rider, ...payer, known } }));
      followPaymentReturn({ deeplinkPath: ADD_PAYMENT_ROUTE, success: 'true' });
      await pass(3000);
      app.world
        .use(createSources)
        .add(app.payerOf(payer), { type: 'PAYPAL', owner: 'a@mail.example' });
      await pass(5000);
      expect(selectSourcesOf(state(), payer)[0]?.type).toBe('PAYPAL');
      expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source added/)]);
    },
  );

  test('a list that never answers holds the form for half a minute', async () => {
    app.world.answers.arrange({ path: '/payment', method: 'GET', hang: true, times: 0 });
    await press(actions.addSheetCard({ known: [] }), 25_000);
    expect(selectIsAddingSource(state())).toBe(true);
    await pass(7000);
    expect(selectIsAddingSource(state())).toBe(false);
    dismissAlerts();
    await pass(20_000);
  });

  test('the watch for PayPal ends as soon as it is listed', async () => {
    await press(actions.scheduleGetCreditCards(), 7000);
    app.world.use(createSources).add(app.rider, { type: 'PAYPAL', owner: 'a@mail.example' });
    await pass(7000);
    expect(selectCards(state())[0]?.type).toBe('PAYPAL');
    app.world.record.clear();
    await pass(12_000);
    expect(sent('GET', '/payment')).toEqual([]);
  });
});

describe('a list that is from before the change', () => {
  const ids = () => selectCards(state()).map(({ id }) => id);
  const change = { sourceId: '2222' };

  test.each([
    ['a removed card', actions.deletePaymentSource(change), ['1111']],
    ['the old default', actions.setPaymentDefault(change), ['2222', '1111']],
  ])('%s goes all the same', async (_, action, shown) => {
    await app.hold(['1111', '2222']);
    app.world.answers.arrange({ path: '/payment', method: 'GET', body: selectCards(state()) });
    await press(action, 10_000);
    expect(ids()).toEqual(shown);
  });

  test("a company's removed card goes all the same", async () => {
    const group = app.group();
    await app.hold(['1111', '2222'], group);
    const body = selectSourcesOf(state(), group);
    app.world.answers.arrange({ path: '/payment', method: 'GET', body });
    await press(actions.deleteBusinessPaymentSource({ ...change, ...group }), 10_000);
    expect(selectSourcesOf(state(), group)).toHaveLength(1);
    expect(ids()).toEqual(['1111']);
  });

  test('a paid invoice goes all the same', async () => {
    const due = { rider: app.rider, title: 'Ride', amountInCents: 320, isPaid: false };
    app.world.use(createInvoices).issue(due);
    await press(actions.requestUnpaidInvoices());
    const body = selectUnpaidInvoices(state());
    app.world.answers.arrange({ path: '/invoices', method: 'GET', body });
    await press(actions.payUnpaidInvoices(), 2000);
    expect([body.length, selectUnpaidInvoices(state())]).toEqual([1, []]);
    await pass(10_000);
    expect(selectUnpaidInvoices(state())).toEqual([]);
    dismissAlerts();
  });
});

describe('paying at the bank', () => {
  const push = (pushMethod: 'SOFORT' | 'APAYA', closeDialog?: () => void) =>
    actions.postAsyncPayment({ ...orderAtBank('CREDIT_12').payload, pushMethod, closeDialog });
  const minutesLeft = async () =>
    Math.round(((await loadUnderWay()).asyncPaymentEnd - Date.now()) / 60_000);

  test("the closest branch's price is paid, whichever branch the order names", async () => {
    await press(moveTo(3));
    const order = { packageCode: 'CREDIT_12', price: '€9.00', pushMethod: 'SOFORT' } as const;
    await press(actions.postAsyncPayment({ ...order, branch: 2 }));
    const other = { ...order, packageCode: 'CREDIT_30', price: '€24.00' };
    await press(actions.postAsyncPayment({ ...other, branchId: 2 }));
    await press(moveTo(2));
    const orders = sent('POST', '/packages/buy').map(({ body }) => body);
    expect(orders).toMatchObject([{ branch: 3 }, { branchId: 3 }]);
  });

  test('Apaya stays in the app, and its end is stored in English', async () => {
    const closeDialog = jest.fn();
    await press(push('APAYA', closeDialog));
    expect(navigate.mock.calls).toEqual([
      ['PaymentWebView', { uri: expect.stringContaining('/pay/') }],
    ]);
    expect([closeDialog.mock.calls.length, app.open.mock.calls]).toEqual([1, []]);
    expect(await minutesLeft()).toBe(10);

    const dayjs = require('dayjs') as typeof import('dayjs');
    require('dayjs/locale/de');
    dayjs.locale('de');
    await press(actions.setUnderWay({ asyncPaymentEnd: Date.now() + 15 * 60_000 }));
    dayjs.locale('en');
    expect(await minutesLeft()).toBe(15);
  });

  test("a card's no at the bank ends no wait for the bank's own payment", async () => {
    const { followPaymentReturn } =
      require('../paymentReturn') as typeof import('../paymentReturn');
    const declined = { deeplinkPath: BUY_PACKAGE_ROUTE, success: 'false' };
    const [card] = app.rider.paymentSources;
    if (card) card.behaviour = 'ASKS_BANK';
    await press(push('SOFORT'));
    await press(orderOf('CREDIT_25', { branchId: 2 }));
    expect(app.open).toHaveBeenCalledTimes(2);
    followPaymentReturn(declined);
    expect(selectIsPaymentOpen(state())).toBe(true);
    followPaymentReturn(declined);
    expect(selectIsPaymentOpen(state())).toBe(false);
  });

  test('credit that comes seconds after the rider, in an app that their link has started, shows', async () => {
    const { followPaymentReturn } =
      require('../paymentReturn') as typeof import('../paymentReturn');
    await app.signIn(owner());
    await pass(4000);
    const credit = () => selectBalances(state())[0]?.value ?? 0;
    const before = credit();
    followPaymentReturn({ deeplinkPath: BUY_PACKAGE_ROUTE, success: 'true' });
    await pass(5000);
    app.world.use(createPurchases).buy(app.rider, { branchId: 2, packageCode: 'CREDIT_12' });
    await pass(10_000);
    expect(credit()).toBe(before + 12);
    dismissAlerts();
  });

  test('a clock that ran a day ahead and was put right leaves nothing to wait for or to ask about', async () => {
    const ahead = Date.now() + 24 * 3_600_000;
    const clock = jest.spyOn(Date, 'now').mockReturnValue(ahead);
    await press(push('SOFORT'));
    expect(selectIsPaymentOpen(state())).toBe(true);
    clock.mockRestore();
    expect(selectIsPaymentOpen(state())).toBe(false);
    await press(push('SOFORT'));
    expect([app.open.mock.calls.length, dismissAlerts()]).toEqual([2, []]);
    expect(selectIsPaymentOpen(state())).toBe(true);
  });

  test('credit that a card may still pay for is not paid at the bank unasked', async () => {
    await press(getPackages());
    app.world.answers.arrange({ path: '/packages/buy', status: 504 });
    await press(orderOf('CREDIT_12', { branchId: 2 }), 40_000);
    dismissAlerts();
    await press(push('SOFORT'));
    expect(app.open).not.toHaveBeenCalled();
    expect(dismissAlerts()).toHaveLength(1);
    // "Yes".
    await pass(4000);
    expect(app.open).toHaveBeenCalledTimes(1);
    await forgetTry('package');
  });

  const fee = (packageCode = 'SIGNUP_BASIC') => orderAtBank(packageCode);

  test.each([
    ['the bank, by card', [fee()], orderOf('SIGNUP_BASIC')],
    ['the bank, with another package', [fee()], fee('SIGNUP_PLUS')],
    ['the bank, which has said so', [fee(), actions.paymentMade()], orderOf('SIGNUP_BASIC')],
    ['a card without an answer', [orderOf('SIGNUP_BASIC')], orderOf('SIGNUP_PLUS')],
  ])('a fee that may still be paid by %s, is not paid again unasked', async (_, first, again) => {
    app.rider.customer.signupFeeSettled = false;
    await press(getPackages());
    const before = app.charges().length;
    app.world.answers.arrange({ path: '/packages/buy', status: 504, method: 'POST' });
    if (first[0]?.type === fee().type) app.world.answers.clear();
    for (const action of first) await press(action, 40_000);
    await press(actions.setUnderWay(await loadUnderWay()));
    dismissAlerts();
    app.world.record.clear();
    await press(again);
    expect(dismissAlerts()).toEqual([expect.stringContaining('you may pay twice')]);
    expect([sent('POST', '/packages/buy').length, app.charges().length]).toEqual([0, before]);
    // "Yes".
    await pass(4000);
    expect(sent('POST', '/packages/buy')).toHaveLength(1);
    await forgetTry('package');
  });

  const owner = () =>
    app.world.sampleRiders.find(({ id }) => id === app.rider.id) ?? { email: '', password: '' };

  test('a sign-out stops no bank: who signs in again is asked before they pay twice, and nobody else', async () => {
    await press(push('SOFORT'));
    const { sampleRiders } = app.world;
    const [owner] = sampleRiders.filter(({ id }) => id === app.rider.id);
    const [other] = sampleRiders.filter(({ id }) => id !== app.rider.id);
    for (const [rider, isAsked] of [
      [other, false],
      [owner, true],
    ] as const) {
      if (rider) await app.signIn(rider);
      expect(selectIsAtBank(state(), 'CREDIT_12')).toBe(isAsked);
      if (!isAsked) await press(orderAtBank('CREDIT_25'));
    }
  });

  test('whom the app does not know yet is asked before they pay twice, then and later', async () => {
    await press(push('SOFORT'));
    app.world.answers.arrange({ path: '/customers', method: 'GET', status: 500, times: 0 });
    await app.signIn(owner());
    await press(getPackages());
    await press(orderAtBank('CREDIT_25'));
    const areAtBank = () => ['CREDIT_12', 'CREDIT_25'].map((code) => selectIsAtBank(state(), code));
    expect([selectCustomer(state()).referralCode, areAtBank()]).toEqual(['', [true, true]]);
    app.world.answers.clear();
    await press(getCustomer({ forceReload: true }));
    expect(selectCustomer(state()).referralCode).not.toBe('');
    expect(areAtBank()).toEqual([true, true]);
  });

  test('the start after a sign-out forgets no purchase that a full phone could not store', async () => {
    const full = jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('Full'));
    await press(push('SOFORT'));
    await press(logoutUser());
    await press(isSignedIn({ firstOpen: true }));
    full.mockRestore();
    expect(selectIsAtBank(state(), 'CREDIT_12')).toBe(true);
    await app.signIn(owner());
  });

  test.each([
    ['by card', orderOf('SIGNUP_BASIC')],
    ['at the bank', fee()],
  ])(
    'a fee that the bank pays while the rider is asked is not paid %s as well',
    async (_, again) => {
      app.rider.customer.signupFeeSettled = false;
      await press(getPackages());
      await press(fee());
      await press(again);
      app.world.record.clear();
      app.rider.customer.signupFeeSettled = true;
      // "Yes".
      expect(dismissAlerts()).toHaveLength(1);
      await pass(4000);
      expect(sent('POST', '/packages/buy')).toEqual([]);
      expect(['Map', 'Tutorial']).toContain(navigate.mock.lastCall?.[0]);
    },
  );

  test('credit at the bank leaves the fee free', async () => {
    app.rider.customer.signupFeeSettled = false;
    await press(getPackages());
    await press(push('SOFORT'));
    await press(fee());
    expect([app.open.mock.calls.length, dismissAlerts()]).toEqual([2, []]);
  });

  test('a fee that the bank has paid after all opens no second page, and leads on', async () => {
    app.rider.customer.signupFeeSettled = false;
    await app.hold(['1111']);
    await press(getPackages());
    app.rider.customer.signupFeeSettled = true;
    const leave = lookAt('SignUpFee');
    await press(fee());
    leave();
    expect([sent('POST', '/packages/buy'), dismissAlerts()]).toEqual([[], []]);
    expect(['Map', 'Tutorial']).toContain(navigate.mock.lastCall?.[0]);
    expect(state().payment.postAsyncPayment.inProgress).toBe(false);
  });

  test('a page that is not opened is a failure, and there is nothing to wait for', async () => {
    app.open.mockRejectedValue(new Error('Blocked'));
    await press(push('SOFORT'));
    expect(dismissAlerts().join()).toContain('Package buy failed');
    expect([selectIsPaymentOpen(state()), navigate.mock.calls]).toEqual([false, []]);
  });

  test.each(LATE_RECORDS)(
    "a fee at the bank is waited for though the rider's record %s",
    async (_, answerOf) => {
      const leave = await beNewOn('SignUpFee');
      const late = answerOf();
      app.store.dispatch(fee());
      // The order itself needs the record.
      await app.world.record.until({ method: 'POST', path: '/packages/buy' });
      app.world.answers.arrange({ path: '/customers', ...late, times: 0 });
      await pass(4000);
      leave();
      expect(navigate.mock.calls.map(([name]) => name)).toEqual(['SignUpProcessed']);
      dismissAlerts();
    },
  );

  async function waitForTheBank() {
    app.rider.customer.paymentState = 'PUSH_INITIATED';
    await app.hold([]);
    app.store.dispatch(actions.setUnderWay({ asyncPaymentEnd: Date.now() + 600_000 }));
    await press(checkSignUpFee());
  }

  test.each([
    ['SignUpProcessed', 1],
    // By "Pay another way".
    ['SignUpAllPayment', 1],
    ['Payment', 0],
    ['Map', 0],
    ['TakePhoto', 0],
  ] as const)(
    'when the money has come, the poll leads on from %s %d times',
    async (screen, times) => {
      const leave = lookAt(screen);
      await waitForTheBank();
      expect(navigate).not.toHaveBeenCalled();
      app.rider.customer.paymentState = 'PUSH_COMPLETED';
      await pass(32_000);
      leave();
      expect(navigate).toHaveBeenCalledTimes(times);
    },
  );

  test('a purchase that arrives after it was told as failed is not made again by the next press', async () => {
    const order = { branchId: 2, packageCode: 'CREDIT_12' };
    const before = app.charges().length;
    app.world.answers.arrange({ path: '/packages/buy', status: 504, body: '' });
    await press(orderOf('CREDIT_12'), 2000);
    expect(dismissAlerts()).toHaveLength(1);

    app.world.use(createPurchases).buy(app.rider, order);
    const byApplePay = { token: applePayToken(), paymentType: 'APPLEPAY' } as const;
    await press(orderOf('CREDIT_12', byApplePay));
    expect(dismissAlerts().join()).toContain('Thank you for buying our package');
    expect(app.charges()).toHaveLength(before + 1);
  });

  const due = () => ({ rider: app.rider, title: 'Ride', amountInCents: 320, isPaid: false });
  /** Of what pays invoices from now on. */
  function watchKeys() {
    const send = jest.spyOn(globalThis, 'fetch').mockClear();
    return () =>
      send.mock.calls.flatMap(([address, options]) =>
        String(address).endsWith('/invoices/retry')
          ? new Headers(options?.headers).get('Idempotency-Key')
          : [],
      );
  }

  test('one paid invoice does not count for all', async () => {
    const [first] = [due(), due()].map(app.world.use(createInvoices).issue);
    await press(actions.requestUnpaidInvoices());
    Object.assign(first ?? {}, { isPaid: true });
    app.world.answers.arrange({ path: '/invoices/retry', status: 504, body: '' });
    const sentKeys = watchKeys();
    await press(actions.payUnpaidInvoices());
    expect(dismissAlerts()).toEqual(['Error\nOops, something went wrong!']);
    // That try may still pay for the other one: the next is the same to the backend.
    await press(actions.payUnpaidInvoices());
    const keys = sentKeys();
    expect(keys).toEqual([keys[0], keys[0]]);
  });

  test('a payment that has arrived late does not count for a new invoice, also while one is left to the support', async () => {
    const { issue } = app.world.use(createInvoices);
    issue({ ...due(), retryable: false });
    const paidLate = issue(due());
    await press(actions.requestUnpaidInvoices());
    app.world.answers.arrange({ path: '/invoices/retry', status: 504, body: '' });
    const sentKeys = watchKeys();
    await press(actions.payUnpaidInvoices(), 30_000);
    paidLate.isPaid = true;
    await press(actions.requestUnpaidInvoices());
    issue(due());
    await press(actions.requestUnpaidInvoices());
    await press(actions.payUnpaidInvoices());
    expect(new Set(sentKeys()).size).toBe(2);
    dismissAlerts();
  });

  test('after a declined card the next one pays, and gets no old answer', async () => {
    const order = orderOf('CREDIT_12', { branchId: 2 });
    const before = app.charges().length;
    const [card] = app.rider.paymentSources;
    if (card) card.behaviour = 'CHARGES_FAIL';
    await press(order);
    expect(dismissAlerts()).toEqual([expect.stringContaining('Your bank declined this card')]);
    await app.hold(['2222']);
    await press(order);
    expect(dismissAlerts()).toEqual([expect.stringContaining('Thank you for buying')]);
    expect(app.charges()).toHaveLength(before + 1);
  });

  test('a fee whose answer comes late takes nobody out of another screen', async () => {
    app.rider.customer.signupFeeSettled = false;
    await app.hold(['1111']);
    const leave = lookAt('EditProfile');
    await press(orderOf('SIGNUP_BASIC'));
    leave();
    expect([app.rider.customer.signupFeeSettled, navigate.mock.calls]).toEqual([true, []]);
  });

  test('the poll ends at sign-out', async () => {
    await waitForTheBank();
    await press(logoutUser());
    app.world.record.clear();
    await pass(65_000);
    expect(sent('GET', '/customers')).toEqual([]);
    jest.useRealTimers();
    await app.signIn(owner());
  });
});

test.each([
  ["PayPal's page", 'AllRecurringPayments', () => actions.openPaypal({})],
  ['the page that confirms a card', 'AddCreditCard', () => addByAdyen('4000 0000 0000 3220')],
  ['the page of a bank payment', 'SignUpFee', () => orderAtBank('CREDIT_12')],
  [
    'the page that confirms a purchase',
    'Balance',
    () => {
      const body = { redirectUrl: 'https://bank.example/3ds' };
      app.world.answers.arrange({ path: '/packages/buy', status: 200, body });
      return orderOf('CREDIT_12', { branchId: 2 });
    },
  ],
] as const)('%s opens on %s; over a ride the rider only hears of it', async (_, screen, action) => {
  app.store.dispatch(actions.setUnderWay({ awaitedSource: null }));
  for (const [name, times] of [
    ['Map', 0],
    [screen, 1],
  ] as const) {
    const leave = lookAt(name);
    await press(action());
    leave();
    expect(app.open).toHaveBeenCalledTimes(times);
    expect(dismissAlerts()).toHaveLength(1 - times);
    expect(JSON.stringify([state().payment, state().packages])).not.toContain('"inProgress":true');
    if (times > 0) continue;
    expect([state().payment.awaitedSource, selectIsPaymentOpen(state())]).toEqual([null, false]);
  }
});

describe('the balance', () => {
  const page = (length: number) => ({
    path: '/balances/*/history',
    body: Array.from({ length }, (_, index) => ({ type: 'CREDIT', value: index < 3 ? 0 : 1 })),
  });
  const load = (pageNumber: number) => actions.getBalanceHistory({ balanceId: 1, pageNumber });

  test('pages append; their end is told by their size before empty movements are dropped', async () => {
    app.world.answers.arrange(page(50));
    await press(load(0));
    expect(selectBalanceHistory(state())).toMatchObject({ nextPage: 1, allBalancesFetched: false });
    app.world.answers.arrange(page(49));
    await press(load(1));
    expect(selectBalanceHistory(state())).toMatchObject({ nextPage: 2, allBalancesFetched: true });
    expect(selectBalanceHistory(state()).balanceHistoryList).toHaveLength(93);
  });

  test('a page that arrives after the history was left is dropped', async () => {
    app.world.answers.arrange({ ...page(50), delay: 3000 });
    await press(load(2), 1000);
    await press(actions.setInitialBalanceHistory(), 5000);
    expect(selectBalanceHistory(state())).toMatchObject({
      balanceHistoryList: [],
      nextPage: 0,
      inProgress: false,
    });
  });

  test('a ride that does not load is told, and is no failure of the list', async () => {
    app.world.answers.arrange({ path: '/rentals/*', status: 500, body: '' });
    await press(actions.redirectToSingleRentalHistory({ rentalId: 1 }));
    expect([dismissAlerts().length, hasFailed(selectBalanceHistory(state()).errors)]).toEqual([
      1,
      false,
    ]);
  });

  test('it is still known after the rider has changed their record', async () => {
    const balances = selectBalances(state());
    await press(editCustomerWithoutRedirection({ firstName: 'Olga' }));
    expect([balances.length, selectBalances(state())]).toEqual([1, balances]);
  });
});
