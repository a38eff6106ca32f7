/*
 * Runs the wallet's sagas and reducers against the sandbox backend, from the dispatched action to
 * charges, alerts and screens. Each test starts with a newly signed-in rider, arranges faulty or
 * slow answers, presses buttons by dispatching actions and lets time pass. Most of them guard one
 * rule: a purchase is charged once, however its answer gets lost, and a failed one never counts as
 * bought. The app and its sandbox are shared by all tests, so settings that outlive a test have to
 * be undone.
 */
import { BUY_PACKAGE_ROUTE, BUY_RIDE_PASS_ROUTE } from '@/core/constants';
import { NavigationService, navigationRef } from '@/core/navigation';
import { getBalanceHistory, setInitialBalanceHistory } from '@/payments/store/actions';
import {
  selectApplePayRequest,
  selectBalanceCurrency,
  selectBalanceHistory,
  selectSelectedBalance,
} from '@/payments/store/selectors';
import { links } from '@/platform/links';
import { getBranchBalanceInfoSuccess, getCustomer, redirection } from '@/signin/store/actions';
import { dismissAlerts, moveTo, pass, setUpApp, watchKeys } from '@/testing/app';
import { createOutsidePages } from '../../../sandbox/payments/pages';
import { createPurchases } from '../../../sandbox/payments/purchases';
import { createAccounts } from '../../../sandbox/wallet/accounts';
import { createMemberships } from '../../../sandbox/wallet/memberships';
import { chargesOf } from '../../../sandbox/wallet/wallet.fixture';
import * as actions from './actions';
import * as selectors from './selectors';
import { beginAnew, orderAtBank, orderOf, SAVER } from './wallet.fixture';

// This tenant sells passes, and asks new riders for a fee.
const app = setUpApp({ rider: false, tenant: 'harbour' });

/**
 * Alerts are compared as their title, a line break and their message.
 */
const OOPS = 'Error\nOops, something went wrong!';
const THANKS = 'Successful\nThank you for buying our package. Enjoy your ride!';
let navigate: jest.SpyInstance;
let open: jest.SpyInstance;

beforeEach(async () => {
  navigate = jest.spyOn(NavigationService, 'navigate');
  open = jest.spyOn(links, 'open').mockResolvedValue();
  // Has to be set before `beginAnew`, which signs the rider in and loads the plans.
  app.world.settings.set('user.accounts', { subscriptions: { active: true } });
  await beginAnew(app);
  // Signing in may navigate or open something itself, so the spies are emptied for the test's own
  // calls.
  navigate.mockClear();
  open.mockClear();
});

const state = () => app.store.getState();
/**
 * Counts from the last `record.clear()`, which `beginAnew` calls at its end, so the requests of
 * the sign-in are left out.
 */
const sent = (path: string, method = 'GET') => app.world.record.list({ path, method });
const screens = () => navigate.mock.calls.map(([name]) => name);
/**
 * Creates the action without sending it, so one order can be dispatched several times like
 * repeated presses.
 */
const credit = (packageCode = 'CREDIT_12') => orderOf(packageCode, { branchId: 2 });

/**
 * Dispatches all actions in the same tick, then lets four seconds pass. Two orders in one call are
 * therefore a double press, and a call without actions just waits.
 */
async function run(...list: { type: string }[]) {
  for (const action of list) app.store.dispatch(action);
  await pass(4000);
}

describe('the closest branch', () => {
  // Later tests expect the prices of branch 2.
  afterEach(() => run(moveTo(2)));

  test('decides which price is shown and charged', async () => {
    const price = () =>
      selectors.selectPackages(state()).find(({ code }) => code === 'CREDIT_12')?.price;
    await run(actions.getPackages());
    expect(price()).toBe(12);
    app.world.record.clear();
    await run(actions.getPackages());
    // The packages are known already, so a second load without `forceReload` asks nothing.
    expect(sent('/packages')).toEqual([]);

    await run(actions.getRidePasses());
    expect(selectors.selectRidePasses(state())).not.toEqual([]);
    await run(actions.getSubscriptions());
    expect(selectors.selectSubscriptions(state())).toBeDefined();
    // With both requests failing at the next branch, anything still shown there could only be left
    // over from the old one.
    for (const path of ['/packages', '/subscriptions']) {
      app.world.answers.arrange({ path, status: 500, body: '', times: 0 });
    }
    await run(moveTo(3), actions.getRidePasses());
    expect(selectors.selectRidePasses(state())).toEqual([]);
    await run(actions.getSubscriptions());
    expect(selectors.selectSubscriptions(state())).toBeUndefined();
    dismissAlerts();
    app.world.answers.clear();

    app.store.dispatch(actions.getPackages());
    // Read before an answer can arrive: showing no price is right, showing the old branch's 12 is
    // not.
    expect(price()).toBeUndefined();
    await run();
    await run(credit());
    // The order names branch 2, yet the rider pays the 900 cents of branch 3, which matches the 9
    // on the screen.
    expect([price(), chargesOf(app.world, app.rider)]).toEqual([9, [900]]);
  });

  test('leaves no spinner while it is unknown, and no request names an empty branch', async () => {
    // The branch can't be resolved from this answer, so the loads below start without knowing one.
    app.world.answers.arrange({ path: '/branches/resolve', status: 200, body: '', times: 0 });
    await run(
      moveTo(),
      actions.getPackages(),
      actions.getRidePasses(),
      actions.getSubscriptions(),
      actions.getVouchers(),
    );
    expect(state()).toMatchObject({
      packages: { getPackages: { inProgress: false }, getRidePasses: { inProgress: false } },
      membership: { getSubscriptions: { inProgress: false } },
    });
    const asked = [...sent('/vouchers'), ...sent('/packages'), ...sent('/subscriptions')];
    // Of the three lists only two requests go out, and both name branch 2. The loads that send
    // nothing still have to release their progress flags, as checked above.
    expect(asked.map(({ query }) => query.branchId)).toEqual(['2', '2']);
  });
});

// The listed price isn't always the charged one: in other tests CREDIT_12 is listed at 12 and
// charged at 1080 cents. Asking for the listed price would fail here.
test('Apple Pay asks for the price that is charged', async () => {
  await run(actions.getPackages(), actions.getRidePasses());
  const sold = [...selectors.selectPackages(state()), ...selectors.selectRidePasses(state())];
  const offers = sold.filter(({ code }) => ['CREDIT_12', 'PASS_DAY'].includes(code));
  const asked = offers.map((offer) => selectApplePayRequest(state(), offer)?.price ?? 0);
  // Bought one after another, so that the charges have the same order as the offers.
  for (const { code } of offers) await run(orderOf(code));
  expect(asked.map((price) => 100 * price)).toEqual(chargesOf(app.world, app.rider));
  // The currency comes from the offer and not from the rider's balance.
  expect(selectApplePayRequest(state(), { price: 12, currency: 'CHF' })?.currency).toBe('CHF');
});

test('a second press sends nothing until the wallet has opened, with the new voucher', async () => {
  // Keeps the reload of the rider's record waiting, which opens a gap between the end of the
  // purchase and the opening of the wallet.
  app.world.answers.arrange({ path: '/customers', delay: 8000 });
  await run(credit(), credit());
  await run(credit());
  // Eight seconds after the first press the purchase is over, but the wallet isn't open yet. The
  // third press fell into this time, and it must not buy again although the progress flag alone
  // may no longer stop it.
  expect([selectors.selectBuyPackageInProgress(state()), screens()]).toEqual([false, []]);
  await pass(6000);
  expect(screens()).toEqual(['Payment']);
  expect(chargesOf(app.world, app.rider)).toEqual([1080]);
  // The voucher has to be loaded before the wallet opens, or the rider would not find what they
  // have just paid for.
  expect(selectors.selectConstraintVouchers(state())).toMatchObject([{ valueGross: 12 }]);
  expect(selectSelectedBalance(state())).toBe('default');
  expect(dismissAlerts()).toEqual([THANKS]);
});

test('a purchase that works only after the rider has pressed again is charged once', async () => {
  // The app has given up after 63 seconds, while the backend takes 68. The second press therefore
  // comes five seconds before the first purchase works.
  app.world.answers.arrange({ path: '/packages/buy', delay: 68_000 });
  await run(credit());
  await pass(59_000);
  expect(dismissAlerts()).toEqual([expect.stringContaining("We're unable to connect")]);
  await run(credit());
  await pass(30_000);
  // Both orders reach the backend, so the single charge depends on the second being recognised as
  // a repetition of the first.
  expect(sent('/packages/buy', 'POST')).toHaveLength(2);
  expect(chargesOf(app.world, app.rider)).toEqual([1080]);

  // What has been bought can be bought again.
  await run(credit());
  expect(chargesOf(app.world, app.rider)).toEqual([1080, 1080]);
});

test('after a purchase without an answer, another package is a purchase of its own', async () => {
  // The purchase works after 70 seconds and the next press comes after 73, so the app still has an
  // unanswered order in mind. It must not take the other package for a repetition of it.
  app.world.answers.arrange({ path: '/packages/buy', delay: 70_000 });
  await run(credit());
  await pass(69_000);
  dismissAlerts();
  // By now the first purchase has worked, but the app has not looked again.
  await run(credit('CREDIT_25'));
  expect(chargesOf(app.world, app.rider)).toHaveLength(2);
});

test('a failed package does not count as bought because an earlier purchase works late', async () => {
  // The first purchase works at 70 seconds, in the middle of the second order, which runs from 68
  // to 74 and fails.
  app.world.answers.arrange({ path: '/packages/buy', delay: 70_000 });
  await run(credit());
  await pass(64_000);
  dismissAlerts();
  app.world.answers.arrange({ path: '/packages/buy', delay: 6000, status: 500, body: '' });
  await run(credit('CREDIT_25'));
  await pass(26_000);
  expect(chargesOf(app.world, app.rider)).toEqual([1080]);
  // The voucher that turns up in the meantime belongs to CREDIT_12, so CREDIT_25 still has to be
  // reported as failed.
  expect(dismissAlerts()).toEqual([OOPS]);
});

test.each([409, 429, 503])(
  'a purchase that is still under way is charged once, even if a press in between is answered with %i',
  async (status) => {
    // The first order works only after 75 seconds. The second press at 63 is refused, and the
    // third follows at 69, when the outcome is still open.
    app.world.answers.arrange({ path: '/packages/buy', delay: 75_000 });
    await run(credit());
    await pass(59_000);
    app.world.answers.arrange({ path: '/packages/buy', status });
    await run(credit());
    await pass(2000);
    dismissAlerts();
    await run(credit());
    await pass(30_000);
    // A refusal says nothing about the first order. If the app forgot that order because of it,
    // the third press would be charged as well.
    expect(chargesOf(app.world, app.rider)).toEqual([1080]);
  },
);

test('a purchase whose answer breaks off is charged once, even while its voucher is not listed', async () => {
  // With no voucher listed, the app can't find out by itself that the purchase has worked.
  app.world.answers.arrange({ path: '/vouchers', status: 200, body: [], times: 0 });
  // `afterEffect` lets the backend carry out the purchase before its answer is spoilt.
  app.world.answers.arrange({ path: '/packages/buy', garbled: true, afterEffect: true });
  await run(credit());
  expect(dismissAlerts()).toEqual([OOPS]);
  await run(credit());
  // The repeated order is answered like the first and thanked for, without a second charge.
  expect(dismissAlerts()).toEqual([THANKS]);
  expect(chargesOf(app.world, app.rider)).toEqual([1080]);
});

test.each(['PENDING', 'CANCELED'])(
  'an order that is still %s after a broken answer counts as not paid',
  async (status) => {
    // Code and date fit the order exactly, so only the status can keep the app from taking this
    // voucher for a purchase.
    const body = [{ voucherableCode: 'CREDIT_12', validFrom: new Date().toISOString(), status }];
    app.world.answers.arrange({ path: '/vouchers', status: 200, body, times: 0 });
    app.world.answers.arrange({ path: '/packages/buy', status: 502, body: '' });
    await run(credit());
    expect(dismissAlerts()).toEqual([OOPS]);
  },
);

// The package is bought twice under the same code, while the codes differ. In both cases the rider
// already owns a voucher of the right kind when the second request fails.
test.each([
  ['package', '/packages/buy', credit(), credit()],
  [
    'code',
    '/vouchers/redeem',
    actions.redeemVoucher({ voucherCode: 'RIDE5' }),
    actions.redeemVoucher({ voucherCode: 'TWENTY' }),
  ],
])(
  'the voucher of an earlier %s does not count as that of a failed one',
  async (_, path, first, next) => {
    await run(first);
    // Puts ten seconds between the older voucher and the next order, as their dates are what tells
    // them apart for the package.
    app.world.clock.advance(10_000);
    await run(actions.getMembership());
    dismissAlerts();
    app.world.answers.arrange({ path, status: 500, body: '' });
    await run(next);
    expect(dismissAlerts()).toEqual(['Error\nOops, something went wrong!']);
  },
);

test("a code without an answer is redeemed at the next press, though another code's voucher has come", async () => {
  const redeem = (voucherCode: string) => run(actions.redeemVoucher({ voucherCode }));
  // This answer comes without the code being redeemed, so the rider has nothing from the first
  // press.
  app.world.answers.arrange({ path: '/vouchers/redeem', status: 504, body: '' });
  for (const code of ['RIDE5', 'TWENTY', 'RIDE5']) await redeem(code);
  dismissAlerts();
  const { vouchers } = app.world.use(createAccounts).of(app.rider);
  // The order proves that RIDE5 was redeemed only by the third press. Had TWENTY's voucher been
  // taken for it, the list would hold TWENTY alone.
  expect(vouchers.map(({ code }) => code)).toEqual(['TWENTY', 'RIDE5']);
});

const BANK = 'https://bank.example/3ds';
/**
 * An answer in the payment provider's own form, with the address inside the action; without the
 * argument the address is missing.
 */
const providerAction = (stripe_js?: string) => ({
  next_action: {
    type: 'use_stripe_sdk',
    useStripeSdk: { type: 'three_d_secure_redirect', stripe_js },
  },
});
const FAILED = 'Package buy failed\nPlease contact support for further information';

// The columns are status, body, opened addresses and alerts. An address in an answer with status
// 201 is ignored and the purchase counts as done, whereas an action is followed there. An address
// such as `tel:` is never opened.
test.each([
  ['an address', 200, { redirectToUrl: BANK }, [BANK], []],
  ["the provider's action", 201, providerAction(BANK), [BANK], []],
  ['an address, but status 201', 201, { redirectUrl: BANK }, [], [THANKS]],
  ['an action without an address', 200, providerAction(), [], [OOPS]],
  ['nothing, and no voucher yet', 204, '', [], [THANKS]],
  ['an address that is not for the web', 200, { redirectUrl: 'tel:0900123' }, [], [FAILED]],
])('a purchase that is answered with %s', async (_, status, body, opened, alerts) => {
  app.world.answers.arrange({ path: '/packages/buy', status, body });
  await run(credit());
  expect([open.mock.calls.flat(), dismissAlerts()]).toEqual([opened, alerts]);
  // Whichever way it ends, the button has to be usable again.
  expect(selectors.selectBuyPackageInProgress(state())).toBe(false);
});

/**
 * Changes the first card of the rider who is signed in now, so it has to be called after
 * `beginAnew` and before the order.
 */
const letBankAsk = () =>
  Object.assign(app.rider.paymentSources[0] ?? {}, { behaviour: 'ASKS_BANK' });

/** The page that has opened last. */
function bankPage() {
  // The opened address contains the page's id, `page_` and some word characters, by which the
  // sandbox finds the page.
  const id = /page_\w+/.exec(open.mock.lastCall?.[0])?.[0] ?? '';
  return app.world.use(createOutsidePages).find(id);
}

// Credit and passes differ in the screen that their link leads back to, but must follow the same
// rules after a visit to the bank.
describe.each([
  ['credit', BUY_PACKAGE_ROUTE, credit()],
  ['a pass', BUY_RIDE_PASS_ROUTE, orderOf('PASS_DAY', { timePass: true })],
])('%s that the bank has to approve', (_, deeplinkPath, order) => {
  const vouchers = () => app.world.use(createAccounts).of(app.rider).vouchers;

  const link = (success: string) => ({ deeplinkPath, success });
  const toWallet = { deeplinkPath: 'wallet' };

  // The last column is the number of orders that the next press sends. It is 0 where the app has
  // yet to discover the paid purchase, and 1 where a link has already settled the matter or
  // nothing was paid. A "pending" link settles nothing.
  test.each([
    ['approved, and the rider comes back by hand', true, undefined, 0],
    ['approved, and its link leads back', true, link('true'), 1],
    ['approved, and a link leads to the wallet', true, { ...toWallet, success: 'true' }, 1],
    ['approved, though a link said "pending"', true, { ...toWallet, pending: true as const }, 0],
    ['declined, and the rider comes back by hand', false, undefined, 1],
    ['declined, and its link leads back', false, link('false'), 1],
  ])('is %s: what the next press does', async (_, isApproved, back, orders) => {
    letBankAsk();
    // The time of the order, noted before the backend's clock moves on by 20 seconds.
    const from = app.world.clock.now();
    app.world.answers.arrange({ path: '/packages/buy', delay: 3000 });
    app.store.dispatch(order);
    await pass(1000);
    // Advanced while the order is still under way, so the time of the answer is clearly later than
    // that of the order.
    app.world.clock.advance(20_000);
    await pass(4000);
    if (isApproved) bankPage()?.confirm({});
    // Backends may date it from the order.
    for (const voucher of vouchers()) voucher.from = from;
    // Without a link the app hears nothing from the bank and has to look for the voucher itself.
    if (back) {
      const { followPaymentReturn } =
        require('@/payments/paymentReturn') as typeof import('@/payments/paymentReturn');
      followPaymentReturn(back);
    }
    dismissAlerts();
    app.world.record.clear();

    await run(order);
    // If the app asked only for vouchers younger than the bank's page, it would miss the one dated
    // back above and send an order too many.
    expect(sent('/packages/buy', 'POST')).toHaveLength(orders);
    // The rider may want more of what they have.
    if (orders === 0) await run(order);
    // Once the purchase has been discovered, the order is closed, and the same press buys anew.
    expect(sent('/packages/buy', 'POST')).toHaveLength(1);
    // That new order waits for the bank again, so it adds no charge of its own.
    expect(chargesOf(app.world, app.rider)).toHaveLength(isApproved ? 1 : 0);
  });
});

describe("after a bank's page that was left by hand", () => {
  const orders = () => sent('/packages/buy', 'POST').length;

  // The paid purchase is found even though the rider presses another way to pay: no second order
  // goes out, and the rider is told and led to the fitting screen.
  test.each([
    ['credit', credit(), 'Payment'],
    ['a pass', orderOf('PASS_DAY', { timePass: true }), 'RidePasses'],
  ])('a rider who has paid for %s and presses Sofort is shown it', async (_, order, screen) => {
    letBankAsk();
    await run(order);
    bankPage()?.confirm({});
    await run(orderAtBank(order.payload.packageToBuy.packageCode));
    expect([orders(), dismissAlerts()]).toEqual([1, [expect.stringMatching(/^You have bought/)]]);
    expect(screens()).toContain(screen);
  });

  test('a second page counts for ten minutes, however old the first is', async () => {
    letBankAsk();
    await run(credit());
    app.world.clock.advance(300_000);
    await run(actions.getMembership());
    await run(orderAtBank('CREDIT_12'));
    // The last press comes eleven minutes after the first page but only six after the second.
    // Counting from the first would leave the paid purchase undiscovered.
    app.world.clock.advance(360_000);
    await run(actions.getMembership());
    bankPage()?.confirm({});
    await run(credit());
    expect([orders(), chargesOf(app.world, app.rider)]).toEqual([2, [1080]]);
  });

  test('a busy backend gets a new order with each press, not a repeated one', async () => {
    letBankAsk();
    await run(credit());
    // Watched only from here, so the key of the order that led to the bank isn't among them.
    const sentKeys = watchKeys('/packages/buy');
    app.world.answers.arrange({ path: '/packages/buy', status: 409 });
    await run(credit());
    await run(credit());
    const keys = sentKeys();
    // The bank's page has already answered the first order. Repeating its key would bring back
    // that order instead of a new one, so each press needs its own key.
    expect([keys.length, new Set(keys).size]).toEqual([2, 2]);
  });

  test('the rider can buy even if the list of vouchers is none', async () => {
    letBankAsk();
    await run(credit());
    // An object where a list is expected: the search for the voucher finds nothing, and must not
    // keep the order from going out.
    app.world.answers.arrange({ path: '/vouchers', status: 200, body: {}, times: 0 });
    await run(credit());
    expect(orders()).toBe(2);
  });

  test("another rider on the same phone buys, whatever the first one's bank says", async () => {
    letBankAsk();
    await run(credit());
    await beginAnew(app);
    // Gives the new rider a fresh voucher with the same code behind the app's back. If the first
    // rider's open order were still remembered, the app would take this voucher for it and send
    // nothing.
    app.world.use(createPurchases).buy(app.rider, { branchId: 2, packageCode: 'CREDIT_12' });
    await run(credit());
    expect(chargesOf(app.world, app.rider)).toEqual([1080, 1080]);
  });
});

test("the rider reads that a purchase failed if the bank's page does not open", async () => {
  open.mockRejectedValue(new Error('Blocked'));
  app.world.answers.arrange({ path: '/packages/buy', status: 200, body: { redirectUrl: BANK } });
  await run(credit());
  expect([dismissAlerts(), selectors.selectBuyPackageInProgress(state())]).toEqual([
    [FAILED],
    false,
  ]);
});

test.each([
  ['/packages/buy', credit('SIGNUP_BASIC')],
  ['/vouchers/redeem', actions.redeemVoucher({ voucherCode: 'FREESTART', signUpFee: true })],
])(
  'if the answer of %s is lost, the app finds out that the fee is settled, and the sign-up goes on',
  async (path, action) => {
    // Signs in another rider, who unlike the one from `beforeEach` still owes the fee.
    await beginAnew(app, { signupFeeSettled: false });
    await run(actions.getPackages());
    navigate.mockClear();
    // The backend settles the fee, but the answer never arrives, so only the reloaded record can
    // tell.
    app.world.answers.arrange({ path, drop: true, afterEffect: true });
    await run(action);
    await pass(4000);
    expect(state().auth.getCustomer.customer.signupFeeSettled).toBe(true);
    // Either screen means that the sign-up has moved on.
    expect(['Map', 'Tutorial']).toContain(screens().at(-1));
    expect(selectors.selectBuyPackageInProgress(state())).toBe(false);
  },
);

test('if the packages could not be loaded, the app asks for the fee once they are known', async () => {
  // Arranged before `beginAnew`, because the packages are loaded there.
  app.world.answers.arrange({ path: '/packages', status: 503, body: '', times: 0 });
  await beginAnew(app, { signupFeeSettled: false });
  // Without the packages the app can't offer the fee, so it must not send the rider to a page with
  // nothing to buy.
  expect(screens()).not.toContain('SignUpFee');
  app.world.answers.clear();
  await run(redirection());
  expect(screens()).toContain('SignUpFee');
  dismissAlerts();
});

test("a paid fee is not asked for again if the rider's record can't be reloaded", async () => {
  await beginAnew(app, { signupFeeSettled: false });
  await run(actions.getPackages());
  navigate.mockClear();
  // The record keeps saying that the fee is owed, as no reload succeeds. The app has to remember
  // the payment on its own.
  app.world.answers.arrange({ path: '/customers', status: 500, body: '', times: 0 });
  await run(credit('SIGNUP_BASIC'));
  await pass(4000);
  // The first comes from the map when it opens, the second from the rider's press on its banner.
  await run(getCustomer());
  // Both reasons to ask again have now occurred, and the rider still has to end up past the fee.
  await run(redirection());
  expect(['Map', 'Tutorial']).toContain(screens().at(-1));
});

test("the list of vouchers leaves out those of passes, unless the passes can't be loaded", async () => {
  const codes = () => selectors.selectConstraintVouchers(state())?.map((v) => v.voucherableCode);
  await run(credit());
  await run(orderOf('PASS_DAY', { timePass: true }));
  // The pass shows up on its own screen, so its voucher is left out of this list.
  expect([codes(), screens().at(-1)]).toEqual([['CREDIT_12'], 'RidePassPlan']);
  app.world.answers.arrange({ path: '/packages', status: 500, body: '', times: 0 });
  await run(actions.getConstraintVouchers());
  // Without the passes the app can't tell which vouchers are theirs. It then shows all of them
  // rather than hiding one the rider has paid for.
  expect(codes()).toEqual(['PASS_DAY', 'CREDIT_12']);
});

test('a pass stays bought when an answer from before the purchase arrives late', async () => {
  app.world.answers.arrange({ path: '/packages/buy', delay: 3000 });
  app.store.dispatch(orderOf('PASS_DAY', { timePass: true }));
  await pass(1000);
  // Asked for after one second and delivered about eight seconds later, while the purchase works
  // at three. The list is thus outdated when it arrives, and must not overwrite the bought pass.
  const late = { method: 'GET', delay: 8000, afterEffect: true };
  app.world.answers.arrange({ path: '/vouchers', ...late });
  app.store.dispatch(actions.getRidePasses());
  await pass(15_000);
  expect(selectors.selectRidePasses(state())[0]).toMatchObject({
    code: 'PASS_DAY',
    isActive: true,
  });
});

test('a code is sent as typed, without the reference from its link', async () => {
  // The spaces and the `&` have to arrive unchanged. An unescaped `&` would split the query and
  // cut the code short.
  await run(actions.redeemVoucher({ voucherCode: ' RIDE5&x ', ref: 'poster' }));
  expect(sent('/vouchers/redeem', 'POST').map(({ query }) => ({ ...query }))).toEqual([
    { branch: '2', code: ' RIDE5&x ' },
  ]);
});

test('a membership is bought once, and its sheet closes even if the reload fails', async () => {
  // The reload after the purchase takes six seconds and then fails.
  app.world.answers.arrange({ path: '/subscriptions', delay: 6000, status: 500, body: '' });
  const closeModal = jest.fn();
  const buy = actions.createMembership({ subscription: SAVER, closeModal });
  await run(buy, buy);
  // Two presses in the same tick make one charge, and nothing opens while the reload is pending.
  expect([chargesOf(app.world, app.rider).length, screens()]).toEqual([1, []]);
  await pass(6000);
  expect(closeModal).toHaveBeenCalledTimes(1);
  dismissAlerts();
  // Known from the answer to the purchase, as the reload has brought nothing.
  expect(selectors.selectMembership(state())?.subscription.code).toBe(SAVER.code);
  expect(screens()).toEqual(['Payment']);
});

test.each([
  ['credit', credit()],
  ['a pass', orderOf('PASS_DAY', { timePass: true })],
  ['a membership', actions.createMembership({ subscription: SAVER })],
])('a rider who is back on the map is thanked for %s and stays there', async (_, purchase) => {
  // Pretends that the rider has returned to the map before the purchase ends.
  const onMap = [
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'map', name: 'Map' }),
  ];
  await run(purchase);
  // Restored at once, or later tests would also seem to take place on the map.
  for (const spy of onMap) spy.mockRestore();
  // The thanks are shown, but no navigation pulls the rider away from the map.
  expect([screens(), dismissAlerts()]).toEqual([[], [expect.stringMatching(/^Successful/)]]);
});

test('a rider who is already a member is told so, and not thanked for another membership', async () => {
  // Bought directly in the sandbox, so the app doesn't know of the membership when the rider
  // presses.
  app.world.use(createMemberships).buy(app.rider, SAVER.code);
  await run(actions.createMembership({ subscription: SAVER }));
  expect(dismissAlerts()).toEqual([expect.stringContaining('You are a member already.')]);
  expect(screens()).toEqual([]);
  // The refusal makes the app load the existing membership, so the rider sees it afterwards.
  expect(selectors.selectMembership(state())?.subscription.code).toBe(SAVER.code);
});

test('reactivating a membership that has ended fails once, and then the membership is gone', async () => {
  app.world.use(createMemberships).buy(app.rider, SAVER.code);
  await run(actions.getMembership());
  await run(actions.cancelMembership());
  // Sixty days, by which time a monthly plan without renewal has run out.
  app.world.clock.advance(60 * 24 * 3_600_000);
  await run(actions.reactivateMembership());
  expect(dismissAlerts()).toHaveLength(1);
  // The failure has to update the store as well, or the rider could go on trying to reactivate
  // something that no longer exists.
  expect(selectors.selectMembership(state())).toBeNull();
});

test('without a plan nothing is sent', async () => {
  // The new rider has no membership, and the first action names no plan.
  await run(
    actions.createMembership({}),
    actions.cancelMembership(),
    actions.reactivateMembership(),
  );
  expect(sent('/subscriptions/*/*', 'POST')).toEqual([]);
  // Dispatching the action marks it as in progress, so it has to be released even though no
  // request follows.
  expect(selectors.selectCreateMembershipInProgress(state())).toBe(false);
});

test('a rider with several balances sees the amount of one, in its own currency', () => {
  // The francs come first in the list, so the expected 5 euros show that the default flag decides
  // and not the position.
  const francs = { id: 1, name: 'bonus', value: 3, currency: 'CHF', defaultBalance: false };
  const euros = { id: 2, name: 'default', value: 5, currency: 'EUR', defaultBalance: true };
  app.store.dispatch(getBranchBalanceInfoSuccess([francs, euros]));
  // Amount and currency come from separate selectors, which have to choose the same balance.
  expect([selectors.selectCredit(state()), selectBalanceCurrency(state())]).toEqual([5, 'EUR']);
});

test('a page of the history that arrives after the screen was left is dropped', async () => {
  const firstPage = getBalanceHistory({ balanceId: app.rider.id, pageNumber: 0 });
  await run(credit());
  // The page arrives after six seconds, but the screen is left after four.
  app.world.answers.arrange({ path: '/balances/*/history', delay: 6000 });
  await run(firstPage);
  await run(setInitialBalanceHistory());
  // Two seconds after the late page came in, the history is still empty, so a newly opened screen
  // starts from the first page.
  expect(selectBalanceHistory(state())).toMatchObject({ balanceHistoryList: [], nextPage: 0 });
  await run(firstPage);
  // The history shows the 12 that were credited, not the lower amount that was charged.
  expect(selectBalanceHistory(state()).balanceHistoryList).toMatchObject([{ value: 12 }]);
});
