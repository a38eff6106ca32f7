/*
 * Describes the wallet's six paying or changing requests as steps for `testFaults`, which runs
 * them under faults. A step prepares a rider in `before`, names the request and the action that
 * sends it, counts its effect in the sandbox, and checks in `agrees` that the store shows what the
 * sandbox holds. The helpers on top read the sandbox's side of that comparison.
 */
import type { RootState } from '@/core/store/state';
import { setUpApp } from '@/testing/app';
import { type Step, testFaults } from '@/testing/faults';
import { createAccounts } from '../../../sandbox/wallet/accounts';
import { createMemberships } from '../../../sandbox/wallet/memberships';
import { chargesOf } from '../../../sandbox/wallet/wallet.fixture';
import * as actions from './actions';
import { timeAndStateActive } from './ridePasses';
import * as selectors from './selectors';
import { beginAnew, orderOf, SAVER } from './wallet.fixture';

const app = setUpApp({ rider: false });

/**
 * These three look at the sandbox for the current rider at each call, so they follow the new rider
 * that `beginAnew` signs in.
 */
const vouchers = () => app.world.use(createAccounts).of(app.rider).vouchers.length;
const membership = () => app.world.use(createMemberships).of(app.rider)[0];
const charges = () => chargesOf(app.world, app.rider).length;
/**
 * The store holds whole units and the sandbox cents: 1200 cents have to be shown as 12. A balance
 * missing from the store never agrees.
 */
const showsBalance = (state: RootState) =>
  selectors.selectShownBalance(state)?.value ===
  app.world.use(createAccounts).shownInCents(app.rider) / 100;

const purchase = {
  before: () => beginAnew(app),
  request: { path: '/packages/buy' },
  count: charges,
  limit: 60_000,
};

/**
 * Without a membership on either side both values are undefined, which counts as agreement.
 */
const showsMembership = (state: RootState) =>
  selectors.selectMembership(state)?.autoRenewal === membership()?.autoRenewal;

/**
 * `renews` is the state wanted after the press, so `before` sets the opposite one. To test
 * cancelling it is false, and the membership starts with renewal on.
 */
const renewal = (what: string, press: Step['press'], renews: boolean): Step => ({
  async before() {
    await beginAnew(app);
    const memberships = app.world.use(createMemberships);
    memberships.buy(app.rider, SAVER.code);
    memberships.setRenewal(app.rider, SAVER.code, !renews);
    app.store.dispatch(actions.getMembership());
  },
  request: { path: `/subscriptions/${what}/*` },
  press,
  // Turns true once the sandbox has the wanted state. When cancelling, ACTIVE gives `true ===
  // false`, hence false, until the renewal is off.
  count: () => (membership()?.autoRenewal === 'ACTIVE') === renews,
  // The one charge is the purchase made in `before`; changing the renewal must not add another.
  agrees: (state) => showsMembership(state) && charges() === 1,
});

testFaults<unknown>(app, {
  package: {
    ...purchase,
    press: () => orderOf('CREDIT_12'),
    agrees: (state) => showsBalance(state) && vouchers() === charges(),
    thanks: /Thank you/,
  },
  pass: {
    ...purchase,
    press: () => orderOf('PASS_DAY', { timePass: true }),
    // A pass has to be usable in the store, and paid for exactly as often as there are vouchers.
    agrees: (state) =>
      selectors.selectRidePasses(state).filter(timeAndStateActive).length === vouchers() &&
      vouchers() === charges(),
  },
  code: {
    before: () => beginAnew(app),
    request: { path: '/vouchers/redeem' },
    press: () => actions.redeemVoucher({ voucherCode: 'RIDE5' }),
    count: vouchers,
    agrees: (state) =>
      (selectors.selectPromotions(state)?.length ?? 0) === vouchers() && showsBalance(state),
    thanks: /Successfully/,
  },
  membership: {
    ...purchase,
    request: { path: '/subscriptions/buy/*' },
    press: () => actions.createMembership({ subscription: SAVER }),
    agrees: showsMembership,
    thanks: /Successfully/,
  },
  cancel: renewal('cancel', () => actions.cancelMembership(), false),
  reactivate: renewal('reactivate', () => actions.reactivateMembership(), true),
});
