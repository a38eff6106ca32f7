/*
 * Drives the payment workflows end to end: a test dispatches an action into a real store, lets
 * time pass, and then checks the store, the requests the sandbox backend recorded, the alerts and
 * the navigation. The sandbox's rider is changed directly to play what happens outside the app,
 * such as a bank approving a card. The tests share one app, one rider and one navigation spy, so
 * each starts from the state that beforeEach restores, and a test that signs out or breaks an
 * endpoint has to undo that itself. The screen the rider is on is faked, because many workflows
 * lead on only from certain screens.
 */
import { BUY_PACKAGE_ROUTE } from '@/core/constants';
import { NavigationService, navigationRef, type RouteName } from '@/core/navigation';
import { hasFailed } from '@/core/store/operation';
import { getIsOnlyTavikUser } from '@/core/utils/tavik';
import { reporter } from '@/platform/reporter';
import {
  checkSignUpFee,
  editCustomerSuccess,
  editCustomerWithoutRedirection,
  getCustomer,
  isSignedIn,
  logoutUser,
  redirection,
  setAppState,
} from '@/signin/store/actions';
import { selectBalances, selectCustomer } from '@/signin/store/selectors';
import { dismissAlerts, pass, watchKeys } from '@/testing/app';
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
  selectIsPaymentOpen,
} from './selectors';

const app = setUpPayments();
/**
 * The empty implementation keeps the app from really navigating. Tests therefore read where it
 * wanted to go from the calls, while the current screen stays what `lookAt` says.
 */
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();

const state = () => app.store.getState();
const sent = (method: string, path: string) => app.world.record.list({ method, path });

/**
 * Checks that follow see the state after `time` milliseconds, not after the workflow has ended.
 * Tests pass a shorter time to look into the middle of a request and a longer one to outlast a
 * poll.
 */
async function press(action: { type: string }, time = 4000) {
  app.store.dispatch(action);
  await pass(time);
}

/**
 * Fakes the current route until the returned function is called. Call that function before the
 * expectations, so that a failed one doesn't leave the fake screen in place for the tests that
 * follow.
 */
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
  // The rider starts as one who has signed up fully, with a source added and the fee settled.
  // Tests about new riders have to take this back.
  Object.assign(app.rider.customer, { ...paid, signInMethods: [] });
  // Leaves exactly one stored source, which is why tests that add a card expect two.
  await app.hold(['1111']);
  // An end of 0 lies in the past, so a wait for the bank that an earlier test began counts as
  // over.
  app.store.dispatch(actions.setUnderWay({ asyncPaymentEnd: 0 }));
  // Comes after the steps above, so that the requests they cause don't count as the test's own.
  app.world.record.clear();
  navigate.mockClear();
  dismissAlerts();
});

/** Makes the rider a new one, whom the app has just asked how they want to pay, and opens the screen. */
async function beNewOn(screen: RouteName) {
  // Changes the backend's rider first. `hold` and the redirection then work with a record that has
  // no source and no settled fee.
  const open = { signupFeeSettled: false, paymentSourceIsAvailable: false };
  Object.assign(app.rider.customer, { ...open, paymentState: 'NONE' });
  await app.hold([]);
  const leave = lookAt(screen);
  await press(redirection());
  // Proves that the app took the rider for a new one. The call is then cleared, so that tests
  // count only what follows.
  expect(navigate.mock.lastCall?.[0]).toBe('SignUpAllPayment');
  navigate.mockClear();
  return leave;
}

describe('adding a card', () => {
  test('the provider can read the card that the phone has encrypted', async () => {
    const { payload } = addByAdyen('3782 822463 10005');
    // Cards of this brand have fifteen digits and a four-digit code, so the fixture's code is
    // replaced. The expected `last4` of 0005 comes from the end of the typed number, which shows
    // that the backend could decrypt it.
    await press(actions.getAdyenToken({ cardInfo: { ...payload.cardInfo, cvc: '1234' } }));
    expect(selectCards(state())[0]).toMatchObject({
      brand: 'amex',
      last4: '0005',
      owner: 'Zoë Moß',
      expMonth: 9,
      expYear: 2039,
    });
  });

  test("if the bank must confirm a group's card, its page opens, and nothing is stored yet", async () => {
    // A copy, because the backend may change its own array in place, and the comparison below
    // would then hold whatever was added.
    const before = [...app.payerOf(app.group()).paymentSources];
    await press(addByAdyen('4000 0000 0000 3220', app.group()));
    expect(app.open.mock.calls).toEqual([[expect.stringContaining('/pay/page_')]]);
    expect([selectIsAddingSource(state()), navigate.mock.calls]).toEqual([false, []]);
    expect(app.payerOf(app.group()).paymentSources).toEqual(before);
    // Only the group is stored, not the card's token.
    expect((await loadUnderWay()).awaitedSource).toEqual(app.group());
  });

  test('a late answer takes nobody away from another screen', async () => {
    const leave = lookAt('TakePhoto');
    await press(addByAdyen());
    leave();
    // The card is stored beside the one from `beforeEach`, which makes two. Only the navigation is
    // left out.
    expect([selectCards(state()).length, navigate.mock.calls]).toEqual([2, []]);
    expect(selectIsAddingSource(state())).toBe(false);
  });

  test('a rider who has left the form reads that a card was not added if its bank must confirm it', async () => {
    const leave = lookAt('TakePhoto');
    await press(addByAdyen('4000 0000 0000 3220'));
    leave();
    // The bank's page must not open over another screen, so the card can't be confirmed and the
    // rider has to be told.
    expect(app.open).not.toHaveBeenCalled();
    expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source could not be added/)]);
  });

  test.each([
    ['a typed card', 'AddCreditCard', addByAdyen],
    ['Apple Pay', 'SignUpAllPayment', () => actions.addApplePay({ token: applePayToken() })],
  ] as const)(
    'after %s, no second one is accepted until the app has led the rider on',
    async (_, screen, add) => {
      const leave = lookAt(screen);
      // Holds back the rider's record, which the app reloads after adding a source. At 6 seconds
      // the card is stored but the record is still on its way, so the form must stay busy; 8
      // seconds later the record has come and the app has navigated once.
      app.world.answers.arrange({ path: '/customers', delay: 8000 });
      await press(add(), 6000);
      expect([selectCards(state()).length, selectIsAddingSource(state())]).toEqual([2, true]);
      await pass(8000);
      leave();
      expect([navigate.mock.calls.length, selectIsAddingSource(state())]).toEqual([1, false]);
    },
  );

  test('the form accepts no second card while the first is being encrypted, because it would be dropped', async () => {
    // The key for the encryption comes with this request. It takes 3 seconds and the check runs
    // after 1, when no card has been sent yet.
    app.world.answers.arrange({ path: '/payment/cc', method: 'GET', delay: 3000 });
    await press(addByAdyen(), 1000);
    expect(selectIsAddingSource(state())).toBe(true);
    // Lets the card go through, so that its answer doesn't arrive during the next test.
    await pass(6000);
  });

  // The two helpers fake different steps on the same path: GET fetches the provider's set-up, POST
  // adds the card.
  const setup = (body: object) => ({ path: '/payment/cc', method: 'GET', body });
  const add = (redirectToUrl: string) => ({
    path: '/payment/cc',
    method: 'POST',
    body: { redirectToUrl },
  });
  test.each([
    ['no key', addByAdyen, setup({})],
    ['an invalid key', addByAdyen, setup({ publicKey: 'pk' })],
    ['no address that gives a token', addByCheckout, setup({ publicKey: 'pk' })],
    ['no secret for the sheet', () => actions.getStripeSetup({}), setup({ publicKey: 'pk' })],
    [
      'a hosted form without a web address',
      () => actions.getApcoPayment({}),
      setup({ url: 'javascript:1', xml: 'x' }),
    ],
    ['a bank page without a web address', addByAdyen, add('intent://x')],
    ['a bank page that does not open', addByAdyen, add('https://bank.example')],
    ['no PayPal page', () => actions.openPaypal({}), { path: '/payment/paypal', body: {} }],
  ])('with %s, the rider reads that no source was added', async (_, action, answer) => {
    // Set for all rows, but it matters only where the app gets as far as opening a page. The other
    // rows have to fail before that.
    app.open.mockRejectedValue(new Error('Blocked'));
    app.world.answers.arrange(answer);
    await press(action());
    expect(dismissAlerts()).toEqual([expect.stringMatching(/^Payment source could not be added/)]);
    // Searches the whole payment state, so an operation left running under any key fails the test.
    // One such operation would keep the form blocked.
    expect(JSON.stringify(state().payment)).not.toContain('"inProgress":true');
    // An address that is not a web address must be turned down before it is handed to the system,
    // not merely fail to open.
    expect(app.open.mock.calls.flat().join()).not.toContain('intent');
  });

  test.each([200, 422])(
    'no trace of the card is left if the provider repeats it in an answer with status %d',
    async (status) => {
      app.use('CHECKOUT');
      const report = jest.spyOn(reporter, 'captureException');
      const body = { token: 'tok', number: '4242424242424242', cvv: '123' };
      app.world.answers.arrange({ path: '/providers/tokens', status, body });
      await press(addByCheckout());
      // Without this, the test would also pass if the card had never been sent and the echoing
      // answer never read.
      expect(sent('POST', '/providers/tokens')).toHaveLength(1);
      const traces = [
        state(),
        jest.mocked(console.log).mock.calls,
        report.mock.calls,
        localStorage,
      ];
      // Eight digits in a row from the number are enough to match, while the last four alone may
      // stay, since the app shows them. The name of the code's field must not turn up either.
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
  ])("closing the form drops a company's set-up for %s", async (_, setUp, close, given) => {
    // Each set-up action belongs to one provider, so the tenant is switched to the one that the
    // row needs.
    app.use(setUp === actions.getStripeSetup ? 'STRIPE' : 'APCOPAY');
    await press(setUp(app.group()));
    expect(given()).toBeDefined();
    const { userGroupId } = app.group();
    // Matching against an array also checks its length: exactly one request, and it names the
    // group. Query values are recorded as text, hence the conversion.
    expect(sent('GET', '/payment/cc')).toMatchObject([
      { query: { userGroupId: String(userGroupId) } },
    ]);
    await press(close());
    // The second round closes the form while the request is still running. It is closed after 1
    // second and the answer comes after 3, within the 4 seconds that the last `press` lets pass,
    // so a late answer must not bring the set-up back.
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
  ])('%s for a company is added in its name', async (_, path, add) => {
    await press(add(app.group()));
    const query = { userGroupId: String(app.group().userGroupId) };
    expect(sent('POST', path)).toMatchObject([{ query }]);
  });

  test("a group's hosted form is completed, and its sources are reloaded, in the group's name", async () => {
    await press(actions.postApcoPayment(app.group()));
    // Collects the distinct groups named by the requests. A request sent without a group would add
    // `undefined` to the set and fail the comparison.
    const groups = (...requests: { query: object }[]) =>
      new Set(requests.map(({ query }) => Object(query).userGroupId));
    const { userGroupId } = app.group();
    expect(sent('POST', '/payment/cc')).toHaveLength(1);
    expect(groups(...sent('POST', '/payment/cc'), ...sent('GET', '/payment'))).toEqual(
      new Set([String(userGroupId)]),
    );
  });

  test("after the hosted form, a new rider's record says that a card was added", async () => {
    const leave = await beNewOn('AddCreditCard');
    // The form is completed outside the app, so only the backend's record changes. The store still
    // says NONE until the app reloads it.
    app.rider.customer.paymentState = 'SOURCE_ADDED';
    await press(actions.postApcoPayment({}));
    leave();
    expect(selectCustomer(state()).paymentState).toBe('SOURCE_ADDED');
  });

  const byCard = { number: '4242424242424242', owner: 'A', expiry: '09/39', cvc: '123' };
  test.each([
    ['leads on once the backend has heard of it', true],
    ['leads to the map after half a minute, and no second one is asked for', false],
  ])("a card that a new rider adds in the provider's sheet %s", async (_, arrives) => {
    app.use('STRIPE');
    const leave = await beNewOn('AddCreditCard');
    await press(actions.getStripeSetup({}));
    // The secret ties the sheet to the set-up just fetched, and the sandbox's provider needs it to
    // know whose card was entered.
    const token = state().payment.stripePayment.stripeSetup?.clientSecret;
    app.world.use(createProviders).completeSheet({ ...byCard, token });
    await press(actions.addSheetCard({}), 10_000);
    // After 10 seconds no source has been reported, so the form stays busy and the app goes
    // nowhere.
    expect([selectIsAddingSource(state()), navigate.mock.calls]).toEqual([true, []]);
    // Moves the sandbox's clock past the provider's delay, so that the next reload finds the card.
    // Otherwise 10 and 25 seconds add up to 35, which is beyond the half minute that the app
    // waits.
    if (arrives) app.world.clock.advance(SHEET_DELAY);
    await pass(25_000);
    leave();
    expect(selectIsAddingSource(state())).toBe(false);
    expect(navigate.mock.calls.map(([name]) => name)).toEqual([arrives ? 'SignUpFee' : 'Map']);
    expect(selectCards(state())).toHaveLength(arrives ? 1 : 0);
  });

  test("a rider who has added a card can pay even if their record can't be reloaded", async () => {
    app.rider.customer.signInMethods = ['TAVIK'];
    const leave = await beNewOn('AddCreditCard');
    // Checks the starting point, because the last expectation is only worth something if this was
    // true before.
    expect(getIsOnlyTavikUser(selectCustomer(state()))).toBe(true);
    // Every reload of the record fails from here on. What the store says about the rider
    // afterwards has to come from the app's own update after the card was added.
    app.world.answers.arrange({ path: '/customers', status: 500, body: '', times: 0 });
    await press(addByAdyen());
    leave();
    expect(navigate.mock.calls.map(([name]) => name)).toEqual(['SignUpFee']);
    expect(getIsOnlyTavikUser(selectCustomer(state()))).toBe(false);
    dismissAlerts();
    // The failing answer would otherwise still meet the tests that follow.
    app.world.answers.clear();
  });

  test.each([
    ['their card is approved', 'AddCreditCard', { paymentState: 'SOURCE_ADDED' }, /^SignUpFee$/],
    ['PayPal is approved', 'SignUpAllPayment', { paymentState: 'SOURCE_ADDED' }, /^SignUpFee$/],
    ['the fee is paid', 'SignUpFee', { signupFeeSettled: true }, /^(Tutorial|Map)$/],
    ['nothing is approved yet', 'AddCreditCard', { paymentState: 'PUSH_INITIATED' }, /^$/],
    ['only now their record loads', 'AddCreditCard', { paymentState: 'SOURCE_ADDED' }, /^$/],
  ] as const)(
    'a new rider comes back from their bank by hand: %s',
    async (words, screen, change, next) => {
      const leave = await beNewOn(screen);
      await press(setAppState('background'));
      // Applies only to the last row, which is picked by its wording. With an empty record in the
      // store, the app has no earlier payment state to compare with, so it can't tell that
      // anything was approved while the rider was away.
      if (words.includes('record')) app.store.dispatch(editCustomerSuccess({} as never));
      Object.assign(app.rider.customer, change);
      await press(setAppState('active'));
      leave();
      // The names are joined into one text, so the pattern checks the number of calls too: none
      // gives an empty text, and two give "SignUpFee,Map", which no row accepts.
      expect(navigate.mock.calls.map(([name]) => name).join()).toMatch(next);
    },
  );

  describe("a new rider whose bank's word comes seconds after them", () => {
    const screens = () => navigate.mock.calls.map(([name]) => name);

    test.each([
      ['is led on, though they have glanced at a notice', 'AddCreditCard', ['SignUpFee']],
      ['stays where they have gone meanwhile', 'SignUpAllPayment', []],
    ] as const)('%s', async (_, screen, expected) => {
      let leave = await beNewOn('AddCreditCard');
      // The rider returns before the bank has answered, so this first look finds nothing approved.
      await press(setAppState('active'));
      leave();
      leave = lookAt(screen);
      app.rider.customer.paymentState = 'SOURCE_ADDED';
      // Another reload brings the approval into the store before the rider returns again. The
      // second return then sees no change in the record, and the app must still remember that it
      // has to lead on.
      await press(getCustomer({ forceReload: true }), 1000);
      await press(setAppState('active'), 8000);
      leave();
      expect(screens()).toEqual(expected);
    });

    test('is led on after a second press that is refused', async () => {
      const leave = await beNewOn('AddCreditCard');
      await press(setAppState('active'), 1000);
      const refusal = { status: 409, body: { errorCode: 'P1', userMessage: 'Known already' } };
      // The refusal takes 4 seconds and the approval comes 1 second after the press, so the
      // approval falls while the second attempt is still running.
      app.world.answers.arrange({ path: '/payment/cc', method: 'POST', delay: 4000, ...refusal });
      await press(addByAdyen(), 1000);
      app.rider.customer.paymentState = 'SOURCE_ADDED';
      await pass(12_000);
      leave();
      // The refusal is shown once, and it must not end the wait for the first card.
      expect([screens(), dismissAlerts()]).toEqual([['SignUpFee'], ['Error P1\nKnown already']]);
    });

    test('does not read that a second press failed, and is led on after it', async () => {
      let leave = await beNewOn('AddCreditCard');
      // Makes the fake screen follow the app. Otherwise the route would still read AddCreditCard
      // after the app has led on, and it could lead on a second time.
      navigate.mockImplementation((name) => {
        leave();
        leave = lookAt(name);
      });
      await press(setAppState('active'), 1000);
      app.world.answers.arrange({ path: '/payment/cc', method: 'POST', delay: 8000 });
      // This card has to be confirmed at the bank, and its answer takes 8 seconds. The approval of
      // the first card comes 1 second after the press, so the answer arrives when the rider is
      // already being led on.
      await press(addByAdyen('4000 0000 0000 3220'), 1000);
      app.rider.customer.paymentState = 'SOURCE_ADDED';
      await pass(12_000);
      expect(app.open).toHaveBeenCalledTimes(1);
      await press(setAppState('active'));
      leave();
      // The `mockClear` in `beforeEach` forgets calls but keeps the implementation, so the one
      // that follows the screen has to be replaced here.
      navigate.mockImplementation();
      expect([screens(), dismissAlerts()]).toEqual([['SignUpFee'], []]);
    });
  });

  test('adding a card that the backend already knows frees the form at once', async () => {
    const body = app.rider.paymentSources;
    // The arranged answer stands in for the backend's own handling, so nothing is added and the
    // list keeps its length. The app must not wait for a longer list.
    app.world.answers.arrange({ path: '/payment/cc', method: 'POST', body: {} });
    const leave = lookAt('AddCreditCard');
    await press(addByAdyen(), 2000);
    leave();
    expect([selectCards(state()).length, selectIsAddingSource(state())]).toEqual([
      body.length,
      false,
    ]);
    expect(navigate.mock.calls).toHaveLength(1);
  });

  test('the app stops reloading the sources as soon as a PayPal account is among them', async () => {
    await press(actions.scheduleGetCreditCards(), 7000);
    // Adds the account behind the app's back, as happens when the rider approves it on PayPal's
    // page. Only the scheduled reloads can find it.
    app.world.use(createSources).add(app.rider, { type: 'PAYPAL', owner: 'a@mail.example' });
    await pass(7000);
    expect(selectCards(state())[0]?.type).toBe('PAYPAL');
    // Drops the reloads made so far, so that the 12 seconds below show only those that come after
    // the account was found.
    app.world.record.clear();
    await pass(12_000);
    expect(sent('GET', '/payment')).toEqual([]);
  });
});

describe('paying at the bank', () => {
  const push = (pushMethod: 'SOFORT' | 'APAYA', closeDialog?: () => void) =>
    actions.postAsyncPayment({ ...orderAtBank('CREDIT_12').payload, pushMethod, closeDialog });
  // Rounded, because the time that `press` lets pass has already gone by: of 10 minutes, about 9.9
  // are left after 4 seconds.
  const minutesLeft = async () =>
    Math.round(((await loadUnderWay()).asyncPaymentEnd - Date.now()) / 60_000);

  test("Apaya's page opens in the app, and the end of the wait is stored in English", async () => {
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
    // Written while German is the active locale and read back under English. The 15 minutes come
    // back only if the stored text doesn't depend on the locale.
    await press(actions.setUnderWay({ asyncPaymentEnd: Date.now() + 15 * 60_000 }));
    dayjs.locale('en');
    expect(await minutesLeft()).toBe(15);
  });

  const fee = (packageCode = 'SIGNUP_BASIC') => orderAtBank(packageCode);

  // The credentials of the current rider, looked up by id, so that a test that signs out can sign
  // the same rider in again for those that follow.
  const owner = () =>
    app.world.sampleRiders.find(({ id }) => id === app.rider.id) ?? { email: '', password: '' };

  test("the app waits for a fee paid at the bank, even without the rider's record or after a new sign-in", async () => {
    const leave = await beNewOn('SignUpFee');
    app.store.dispatch(fee());
    // The record may fail only once the purchase has been sent. Broken earlier, it could stop the
    // purchase itself, and the test would show nothing about the wait.
    await app.world.record.until({ method: 'POST', path: '/packages/buy' });
    app.world.answers.arrange({ path: '/customers', status: 500, body: '', times: 0 });
    await pass(4000);
    leave();
    expect(navigate.mock.calls.map(([name]) => name)).toEqual(['SignUpProcessed']);
    app.world.answers.clear();
    dismissAlerts();

    await press(logoutUser());
    await press(isSignedIn({ firstOpen: true }));
    // The end of the wait must outlive the sign-out, or the app would ask for a second payment
    // while the bank may still make the first.
    expect(selectIsPaymentOpen(state())).toBe(true);
    await app.signIn(owner());
  });

  test('the wait ends when the bank declines the purchase, but not with any other link', async () => {
    const { followPaymentReturn } =
      require('../paymentReturn') as typeof import('../paymentReturn');
    await press(push('SOFORT'));
    // Carries the same failure as the link below, so only the path can make the difference.
    followPaymentReturn({ deeplinkPath: 'wallet', success: 'false' });
    expect(selectIsPaymentOpen(state())).toBe(true);
    followPaymentReturn({ deeplinkPath: BUY_PACKAGE_ROUTE, success: 'false' });
    expect(selectIsPaymentOpen(state())).toBe(false);
    dismissAlerts();
  });

  test('if the bank has paid the fee after all, the app opens no second page and leads on', async () => {
    app.rider.customer.signupFeeSettled = false;
    await app.hold(['1111']);
    await press(getPackages());
    // The first press starts a payment at the bank. Its request is then cleared from the record,
    // so the empty list below speaks of the second press alone.
    await press(fee());
    app.world.record.clear();
    // Only the backend knows of the payment. The app has to ask it before buying again.
    app.rider.customer.signupFeeSettled = true;
    const leave = lookAt('SignUpFee');
    await press(fee());
    leave();
    expect([sent('POST', '/packages/buy'), dismissAlerts()]).toEqual([[], []]);
    expect(['Map', 'Tutorial']).toContain(navigate.mock.lastCall?.[0]);
    expect(state().payment.postAsyncPayment.inProgress).toBe(false);
  });

  test("if the bank's page does not open, the purchase has failed, and the app waits for nothing", async () => {
    app.open.mockRejectedValue(new Error('Blocked'));
    await press(push('SOFORT'));
    expect(dismissAlerts().join()).toContain('Package buy failed');
    expect([selectIsPaymentOpen(state()), navigate.mock.calls]).toEqual([false, []]);
  });

  async function waitForTheBank() {
    // The state of a new rider who has started a payment at the bank: no source, a push under way
    // and 10 minutes left to wait. `checkSignUpFee` then starts the poll.
    app.rider.customer.paymentState = 'PUSH_INITIATED';
    await app.hold([]);
    app.store.dispatch(actions.setUnderWay({ asyncPaymentEnd: Date.now() + 600_000 }));
    await press(checkSignUpFee());
  }

  test.each([
    ['SignUpProcessed', 1],
    // The rider has pressed "Pay another way".
    ['SignUpAllPayment', 1],
    ['Payment', 0],
    ['Map', 0],
    ['TakePhoto', 0],
  ] as const)(
    'once the money has arrived, the poll leads on from %s %d times',
    async (screen, times) => {
      const leave = lookAt(screen);
      await waitForTheBank();
      expect(navigate).not.toHaveBeenCalled();
      app.rider.customer.paymentState = 'PUSH_COMPLETED';
      // Long enough for at least one more round of the poll after the money has arrived. A second
      // navigation would fail the count.
      await pass(32_000);
      leave();
      expect(navigate).toHaveBeenCalledTimes(times);
    },
  );

  test.each([
    // The rider may have wanted more credit.
    ['CREDIT_12', 'You have bought this already'],
    ['SIGNUP_BASIC', 'Thank you for buying our package'],
  ])(
    'if %s was bought although the rider has read that it failed, the next press does not buy it again',
    async (packageCode, words) => {
      app.rider.customer.signupFeeSettled = false;
      await press(getPackages());
      const before = app.charges().length;
      // The app can't tell from a timeout whether the purchase went through, so the rider reads
      // that it failed.
      app.world.answers.arrange({ path: '/packages/buy', status: 504, body: '' });
      await press(orderOf(packageCode), 2000);
      expect(dismissAlerts()).toHaveLength(1);

      // Books the purchase that the lost answer stood for. This is the single charge expected at
      // the end, so the second press must add none, even though it pays in another way.
      app.world.use(createPurchases).buy(app.rider, { branchId: 2, packageCode });
      const byApplePay = { token: applePayToken(), paymentType: 'APPLEPAY' } as const;
      await press(orderOf(packageCode, byApplePay));
      expect(dismissAlerts().join()).toContain(words);
      expect(app.charges()).toHaveLength(before + 1);
    },
  );

  // A function, so that each invoice is an object of its own. Tests mark single ones as paid.
  const due = () => ({ rider: app.rider, title: 'Ride', amountInCents: 320, isPaid: false });

  test('a payment has not worked if only one of two invoices is paid', async () => {
    const [first] = [due(), due()].map(app.world.use(createInvoices).issue);
    await press(actions.requestUnpaidInvoices());
    // Changes the sandbox's invoice after the app has loaded it, as if the first attempt had paid
    // one of the two before its answer was lost.
    Object.assign(first ?? {}, { isPaid: true });
    app.world.answers.arrange({ path: '/invoices/retry', status: 504, body: '' });
    const sentKeys = watchKeys('/invoices/retry');
    await press(actions.payUnpaidInvoices());
    expect(dismissAlerts()).toEqual(['Error\nOops, something went wrong!']);
    // The first try may still pay the other invoice, so the next one has the same key.
    await press(actions.payUnpaidInvoices());
    const keys = sentKeys();
    // Compares the list with its first key twice, which requires exactly two requests as well as
    // equal keys. A new key could make the backend charge the other invoice again.
    expect(keys).toEqual([keys[0], keys[0]]);
  });

  test('a payment that worked late does not count for a new invoice, even if another is left to support', async () => {
    const { issue } = app.world.use(createInvoices);
    // This invoice can't be retried, so it stays unpaid throughout. The list is never empty, and
    // the app can't take an empty list as the sign that the payment worked.
    issue({ ...due(), retryable: false });
    const paidLate = issue(due());
    await press(actions.requestUnpaidInvoices());
    app.world.answers.arrange({ path: '/invoices/retry', status: 504, body: '' });
    const sentKeys = watchKeys('/invoices/retry');
    await press(actions.payUnpaidInvoices(), 30_000);
    paidLate.isPaid = true;
    // The reload between the payment and the new invoice lets the app see that the first attempt
    // has worked. The new invoice then needs a new key, or it would get the answer to the old
    // payment.
    await press(actions.requestUnpaidInvoices());
    issue(due());
    await press(actions.requestUnpaidInvoices());
    await press(actions.payUnpaidInvoices());
    // A set, because one press may send its request more than once with the same key. Two presses
    // for different debts must give two keys.
    expect(new Set(sentKeys()).size).toBe(2);
    dismissAlerts();
  });

  test("after a declined card, the next one pays and doesn't get the old answer", async () => {
    const order = orderOf('CREDIT_12', { branchId: 2 });
    const before = app.charges().length;
    const [card] = app.rider.paymentSources;
    // Set on the sandbox's stored card, so the first purchase is declined by the bank and not by
    // the app.
    if (card) card.behaviour = 'CHARGES_FAIL';
    await press(order);
    expect(dismissAlerts()).toEqual([expect.stringContaining('Your bank declined this card')]);
    await app.hold(['2222']);
    // The same order is sent again and only the card has changed. The app must treat it as a new
    // purchase, or the backend would repeat the refusal.
    await press(order);
    expect(dismissAlerts()).toEqual([expect.stringContaining('Thank you for buying')]);
    expect(app.charges()).toHaveLength(before + 1);
  });

  test('a late answer about the fee takes nobody away from another screen', async () => {
    app.rider.customer.signupFeeSettled = false;
    await app.hold(['1111']);
    const leave = lookAt('EditProfile');
    await press(orderOf('SIGNUP_BASIC'));
    leave();
    // The purchase itself must succeed, which shows that only the navigation was held back.
    expect([app.rider.customer.signupFeeSettled, navigate.mock.calls]).toEqual([true, []]);
  });

  test('the poll ends at sign-out', async () => {
    await waitForTheBank();
    await press(logoutUser());
    app.world.record.clear();
    // Twice as long as the poll's test above needs to see a round, so a poll that was still
    // running would have asked for the record.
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
      // Arranged when the action is made, so each of the two presses in the loop gets this answer.
      app.world.answers.arrange({ path: '/packages/buy', status: 200, body });
      return orderOf('CREDIT_12', { branchId: 2 });
    },
  ],
] as const)('%s opens on %s; elsewhere the rider reads an alert', async (_, screen, action) => {
  app.store.dispatch(actions.setUnderWay({ awaitedSource: null }));
  // The order matters: the calls of `app.open` add up over both rounds. The screen where nothing
  // may open comes first with 0 calls, and the right one then brings the total to 1.
  for (const [name, times] of [
    ['TakePhoto', 0],
    [screen, 1],
  ] as const) {
    const leave = lookAt(name);
    await press(action());
    leave();
    expect(app.open).toHaveBeenCalledTimes(times);
    // Exactly one of the two happens: with 0 pages there is 1 alert, with 1 page there is none.
    expect(dismissAlerts()).toHaveLength(1 - times);
    expect(JSON.stringify([state().payment, state().packages])).not.toContain('"inProgress":true');
    // Where a page has opened, the app rightly waits for its outcome. Where none has, nothing may
    // be left to wait for.
    if (times > 0) continue;
    expect([state().payment.awaitedSource, selectIsPaymentOpen(state())]).toEqual([null, false]);
  }
});

describe('the balance', () => {
  // The first three movements of a page have the value 0, so the list shows three fewer than the
  // page holds.
  const page = (length: number) => ({
    path: '/balances/*/history',
    body: Array.from({ length }, (_, index) => ({ type: 'CREDIT', value: index < 3 ? 0 : 1 })),
  });
  const load = (pageNumber: number) => actions.getBalanceHistory({ balanceId: 1, pageNumber });

  test('pages are added to the list; the last one is known by its size, empty movements included', async () => {
    app.world.answers.arrange(page(50));
    await press(load(0));
    expect(selectBalanceHistory(state())).toMatchObject({ nextPage: 1, allBalancesFetched: false });
    app.world.answers.arrange(page(49));
    await press(load(1));
    expect(selectBalanceHistory(state())).toMatchObject({ nextPage: 2, allBalancesFetched: true });
    // Of 50 movements 47 are kept and of 49 another 46, which makes 93. The end must be judged by
    // the size before the empty ones are removed, since 47 would already look like a last page.
    expect(selectBalanceHistory(state()).balanceHistoryList).toHaveLength(93);
  });

  test('a page that arrives after the history was left is dropped', async () => {
    app.world.answers.arrange({ ...page(50), delay: 3000 });
    await press(load(2), 1000);
    // The history is reset 1 second into a request of 3, so the page arrives 2 seconds later. If
    // it were accepted, the list would hold page 2 without the pages before it.
    await press(actions.setInitialBalanceHistory(), 5000);
    expect(selectBalanceHistory(state())).toMatchObject({
      balanceHistoryList: [],
      nextPage: 0,
      inProgress: false,
    });
  });

  test('the rider reads that a ride did not load, and the list has not failed', async () => {
    app.world.answers.arrange({ path: '/rentals/*', status: 500, body: '' });
    await press(actions.redirectToSingleRentalHistory({ rentalId: 1 }));
    // The ride is opened from the history, but its failure belongs in an alert. Stored as an error
    // of the list, it would make a loaded history look broken.
    expect([dismissAlerts().length, hasFailed(selectBalanceHistory(state()).errors)]).toEqual([
      1,
      false,
    ]);
  });

  test('stays known after the rider has changed their record', async () => {
    const balances = selectBalances(state());
    await press(editCustomerWithoutRedirection({ firstName: 'Olga' }));
    // The length is checked too, because two empty lists would also be equal.
    expect([balances.length, selectBalances(state())]).toEqual([1, balances]);
  });
});
