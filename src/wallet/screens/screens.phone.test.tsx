/*
 * Renders wallet pages on the real root reducer, with a middleware that only records actions, so
 * no workflow answers a request. A test plays the server's part by dispatching answers, either
 * through `show` or through the function it returns. It then checks the screen, the recorded
 * actions or the calls to navigation. The recorded list is shared by the whole module and emptied
 * at the end of each `show`, so it holds just what was dispatched after the latest one.
 */
import { configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Alert } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type {
  CustomerSubscription,
  Package,
  RidePass,
  Subscription,
  Voucher,
} from '@/core/records/wallet';
import { connectStore } from '@/core/store/access';
import { getRentalAdditionsSuccess } from '@/map/store/actions';
import { SignUpFeeModal } from '@/payments/sheets/SignUpFeeModal';
import { getCreditCards, getCreditCardsSuccess } from '@/payments/store/actions';
import { applePay } from '@/platform/applePay';
import { shareSheet } from '@/platform/share';
import { rootReducer } from '@/shell/rootReducer';
import {
  checkIsUserInRoamingSuccess,
  editCustomerWithoutRedirection,
  getAppSettingsByKeySuccess,
  getCustomer,
  getCustomerFail,
  getCustomerSuccess,
} from '@/signin/store/actions';
import { expectDisabled, press } from '@/testing/press';
import { OverlayHost } from '@/ui/components/Overlay';
import texts from '../../../operator/texts.json';
import * as actions from '../store/actions';
import { AllPayment } from './AllPayment';
import { Balance } from './Balance';
import { BalanceHistory } from './BalanceHistory';
import { MembershipPackages } from './MembershipPackages';
import { Payment } from './Payment';
import { Promotions } from './Promotions';
import { Referral } from './Referral';
import { RidePasses } from './RidePasses';
import { RidePassPlan } from './RidePassPlan';
import { RidePassSummary } from './RidePassSummary';
import { SignUpFee } from './SignUpFee';
import { Vouchers } from './Vouchers';

// Pages are rendered here without a navigator, so the hooks for links and reloads do nothing.
// `useLoad` still runs its load once on mount, which lets a page's own request reach the reducer.
jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
  useReload() {},
  useLoad(load: () => void) {
    // Jest hoists this factory above the imports, so React has to be required inside it.
    require('react').useEffect(load, []);
  },
}));

// The real hook needs a navigation context, which `show` does not provide.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect() {},
}));

let sent: UnknownAction[] = [];
const types = () => sent.map(({ type }) => type);
/**
 * Records the action and then passes it on, so the state changes as usual.
 */
const record: Middleware = () => (next) => (action) => {
  sent.push(action as UnknownAction);
  return next(action);
};

/** Shows a screen on a store without workflows. `answers` are dispatched once the screen has asked for them. */
async function show(view: ReactNode, ...answers: UnknownAction[]) {
  // The tuple replaces the toolkit's default middleware, so thunks are not handled either: tests
  // can dispatch plain actions only.
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(record) });
  connectStore(store);
  await render(
    <GestureHandlerRootView>
      <Provider store={store}>
        <OverlayHost>{view}</OverlayHost>
      </Provider>
    </GestureHandlerRootView>,
  );
  // Dispatches in the given order inside `act`, so the screen has rendered the new state before
  // the test goes on.
  const answer = (...list: UnknownAction[]) => act(async () => list.forEach(store.dispatch));
  await answer(...answers);
  // Forgets the requests made on mount and the first answers, so that a test sees only what later
  // presses and answers dispatch.
  sent = [];
  return answer;
}

/**
 * Value and price are separate: offer('B', 12) is a credit of 12 that costs 10.
 */
const offer = (code: string, value: number, more: Partial<Package> = {}): Package => ({
  code,
  value,
  price: 10,
  currency: 'EUR',
  ...more,
});

test('the button offers the chosen package as it is now, and never a sign-up package', async () => {
  const fee = offer('FEE', 1, { signup: true });
  const answer = await show(<Balance />, actions.getPackagesSuccess([fee]));
  screen.getByText('No available packages for your current location');
  expect(screen.queryByRole('button')).toBeNull();

  // Before a choice is made, the button offers B's value of 12; pressing A changes it to 5. In
  // floating point 0.29 * 100 is 28.999999999999996, so a label that merely cut off the decimals
  // would read 28%.
  const list = [fee, offer('A', 5, { discount: 0.29 }), offer('B', 12), offer('C', 20)];
  await answer(actions.getPackagesSuccess(list));
  screen.getByRole('button', { name: 'Add €12.00' });
  await press('A, €10, -29%', 'radio');
  screen.getByRole('button', { name: 'Add €5.00' });

  // A has moved to second place and is now worth 7. The choice has to survive by its code, with
  // the value read from the new list; a kept object would still say €5.00.
  await answer(actions.getPackagesSuccess([offer('B', 12), offer('A', 7)]));
  screen.getByRole('button', { name: 'Add €7.00' });
});

// Each row pairs a page with the request that marks its data as loading and the action that ends
// this request with a failure.
test.each([
  ['vouchers', Vouchers, actions.getConstraintVouchers(), actions.getConstraintVouchersFail],
  ['passes', RidePasses, actions.getRidePasses(), actions.getRidePassesFail],
  ['packages', Balance, actions.getPackages(), actions.getPackagesFail],
  ['promotions', Promotions, actions.getVouchers({ page: 0 }), actions.getVouchersFail],
  ['plans', MembershipPackages, actions.getSubscriptions(), actions.getSubscriptionsFail],
])('no page says that there are no %s before they have loaded', async (_, Page, ask, fail) => {
  // One pattern for the differing empty texts of these pages.
  const none = /no vouchers|is empty|No available/;
  const answer = await show(<Page />, ask);
  expect(screen.queryByText(none)).toBeNull();
  // Without an answer there is no error to keep.
  await answer(fail(undefined));
  expect(screen.queryByText(none)).toBeNull();
  // Retrying dispatches the request again, and its progress flag hides the button until the next
  // failure brings it back.
  await press('Try again');
  expect(screen.queryByText('Try again')).toBeNull();
  await answer(fail({ status: 500 }));
  screen.getByText('Try again');
});

const wallet = <Payment />;

test('cards can be added if the tenant has a wallet, and a stored one can always be replaced', async () => {
  const isOffered = () => screen.queryByRole('button', { name: 'Add payment method' }) !== null;
  // Three cases in turn: with neither a card nor the setting the button is missing, a stored card
  // alone brings it, and so does the setting alone.
  const answer = await show(wallet, getCreditCardsSuccess([]));
  expect(isOffered()).toBe(false);
  await answer(getCreditCardsSuccess([{ id: '2', type: 'CARD', brand: 'visa', last4: '4242' }]));
  expect(isOffered()).toBe(true);
  await answer(
    getCreditCardsSuccess([]),
    getAppSettingsByKeySuccess([{ key: 'navigation', value: { wallet: true } }]),
  );
  expect(isOffered()).toBe(true);
});

test.each([
  ['wallet', Payment],
  ['history', BalanceHistory],
])(
  "the %s says if the rider's record, and with it the balance, could not be loaded",
  async (_, Page) => {
    // Nothing has been answered yet, which must not read as a failure; only getCustomerFail brings
    // the retry button.
    const answer = await show(<Page />);
    expect(screen.queryByText('Try again')).toBeNull();
    await answer(getCustomerFail({ status: 500 }));
    await press('Try again');
    // Other requests may go out with the same press, so this looks for one type among those sent.
    expect(types()).toContain(getCustomer.type);
  },
);

test('the history is empty, not loading, where no branch is near', async () => {
  const answer = await show(<BalanceHistory />);
  // As long as the search for a branch is unanswered, the history may still be loading, so the
  // empty text must not appear yet.
  expect(screen.queryByText('You currently have no balances')).toBeNull();
  const nowhere = { firstBillableBranchMapPosition: null, closestBranch: false } as const;
  await answer(checkIsUserInRoamingSuccess({ ...nowhere, isUserInRoaming: false }));
  screen.getByText('You currently have no balances');
});

test('the page says if there are no vouchers, and opens the details of each one', async () => {
  const answer = await show(<Vouchers />, actions.getConstraintVouchersSuccess([]));
  screen.getByText('You currently have no vouchers');
  // The index gives the id and the name. Of these three only V1 starts in February, so "Feb" tells
  // its details from those of the others.
  const vouchers = ['2027-01-05', '2027-02-05', '2027-03-05'].map((validFrom, id) => ({
    id,
    name: `V${id}`,
    validFrom,
  }));
  await answer(actions.getConstraintVouchersSuccess(vouchers as unknown as Voucher[]));
  await press(/V1/);
  await screen.findByText(/Feb/);
});

test('without a plan, the sheet for memberships opens, but sells nothing', async () => {
  await show(<MembershipPackages />, actions.getSubscriptionsSuccess([]));
  await press('Become a member');
  await screen.findByRole('button', { name: 'Buy' });
  // Both the page and the sheet over it say so.
  const text = 'No available packages for your current location';
  // Queries skip elements hidden from accessibility by default, and the page beneath an open sheet
  // can be among them, so they are included to count both texts.
  expect(screen.getAllByText(text, { includeHiddenElements: true })).toHaveLength(2);
  await expectDisabled(() => screen.getByRole('button', { name: 'Buy' }));
});

test("an invitation contains the rider's code and the tenant's address", async () => {
  // Resolves at once, so the phone's own share dialog is not needed.
  const open = jest.spyOn(shareSheet, 'open').mockResolvedValue('shared');
  const value = { name: 'Velmora', websiteReferral: 'https://velmora.example/join' };
  await show(
    <Referral />,
    getCustomerSuccess({ referralCode: 'MIA2GO' }),
    getAppSettingsByKeySuccess([{ key: 'app.main', value }]),
  );
  await press('MIA2GO');
  // The credit is read from the operator's texts, so a new amount there does not break the test,
  // while the words around it are fixed.
  expect(open).toHaveBeenCalledWith({
    title: 'Join Velmora',
    message: `Use my promotion code MIA2GO and get ${texts['Referral.credit']}`,
    url: value.websiteReferral,
    subject: 'Follow me and join',
  });
});

const ridePass: RidePass = { ...offer('PASS', 0), numberOfRentals: 3, isActive: false };
/**
 * Supplies the route alone. The cast hides that the other screen props are absent, so a page that
 * used one of them would fail here.
 */
const withPass = <Name extends 'RidePassPlan' | 'RidePassSummary'>() =>
  ({ route: { params: { ridePass } } }) as unknown as ScreenProps<Name>;

test('a pass can be bought at once only with a source that can be charged', async () => {
  // The stored Apple Pay card does not count as a source for buying at once, so the button asks
  // for a method first. Replacing it with an ordinary card turns the same button into "Buy".
  const answer = await show(
    <RidePassPlan {...withPass<'RidePassPlan'>()} />,
    actions.getRidePassesSuccess([ridePass]),
    getCreditCardsSuccess([{ id: '1', type: 'CARD', brand: 'visa_applepay' }]),
  );
  screen.getByRole('button', { name: 'Choose payment method' });
  await answer(getCreditCardsSuccess([{ id: '2', type: 'CARD', brand: 'visa' }]));
  screen.getByRole('button', { name: 'Buy' });
});

test('"Choose payment method" opens the wallet if there would be nothing to choose from', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  // Neither a card nor any payment method is set up, so the page for choosing would be empty.
  // Comparing the whole list of calls also proves that this page was not opened first.
  await show(
    <RidePassPlan {...withPass<'RidePassPlan'>()} />,
    actions.getRidePassesSuccess([ridePass]),
  );
  await press('Choose payment method');
  expect(navigate.mock.calls).toEqual([['Payment']]);
});

test.each([
  ['credit', <Balance key="" />, [/^A/, /^C/], 'Add €12.00', 'C'],
  [
    'a pass',
    <RidePassPlan key="" {...withPass<'RidePassPlan'>()} />,
    [],
    'Choose payment method',
    'PASS',
  ],
])(
  'a rider who buys %s can choose how to pay while their cards are still loading',
  async (_, page, choices, button, code) => {
    // Spying on a method that is already spied on returns the same mock, so calls left by an
    // earlier test are cleared before counting.
    const navigate = jest.spyOn(NavigationService, 'navigate').mockClear().mockImplementation();
    // The last action starts the request for cards and nothing ends it, so the button is pressed
    // while they are loading. The one method in the settings gives the rider something to choose
    // from.
    await show(
      page,
      getAppSettingsByKeySuccess([{ key: 'payment.methods', value: { sofort: true } }]),
      actions.getPackagesSuccess([offer('A', 5), offer('B', 20), offer('C', 12)]),
      actions.getRidePassesSuccess([{ ...ridePass, code: 'OTHER' }, ridePass]),
      getCreditCards(),
    );
    // For credit, A is pressed and then C. C is worth 12, hence "Add €12.00", and its code is the
    // one sent. The pass needs no choice, as it comes with the route.
    for (const name of choices) await press(name, 'radio');
    await press(button);
    const selectedPackage = expect.objectContaining({ code });
    expect(navigate.mock.calls).toEqual([['AllPayments', { selectedPackage }]]);
    expect(sent.at(-1)).toEqual(actions.setCode(code));
  },
);

const plan = (code: string) =>
  ({ code, name: code, price: 9, currency: 'EUR', interval: 'MONTHLY' }) as unknown as Subscription;

test('a discounted pass is offered at the price that is charged', async () => {
  // The full price stays 10, so "€8" can only come from the discounted one.
  const pass = { ...ridePass, discounted: true, discountedPrice: 8 };
  await show(<RidePasses />, actions.getRidePassesSuccess([pass]));
  screen.getByText('€8');
  // The route still carries the pass without its discount, so €8 in the sheet shows that the page
  // takes the pass from the store.
  await show(
    <RidePassPlan {...withPass<'RidePassPlan'>()} />,
    actions.getRidePassesSuccess([pass]),
    getCreditCardsSuccess([{ id: '2', type: 'CARD', brand: 'visa' }]),
  );
  await press('Buy');
  await screen.findByText('€8');
});

test('Apple Pay asks for the discounted price of the fee, which the sheet shows', async () => {
  // Stands in for a phone that has Apple Pay, whatever platform the tests run on.
  jest.replaceProperty(applePay, 'existsHere', true);
  jest.spyOn(applePay, 'canPay').mockResolvedValue(true);
  const pay = jest.spyOn(applePay, 'pay').mockResolvedValue(undefined);
  // The fee costs 10 in full and 4 with the discount. The sheet shows €4.00, and the amount handed
  // to `pay` must be the same 4.
  const fee = offer('FEE', 1, { signup: true, discounted: true, discountedPrice: 4 });
  const handlers = { closeModal() {}, buttonOnPress() {} };
  await show(
    <SignUpFeeModal isOpen purchase={fee} inProgress={false} {...handlers} />,
    actions.getPackagesSuccess([fee]),
    getCreditCardsSuccess([{ id: '1', type: 'CARD', brand: 'visa_applepay' }]),
  );
  await screen.findByText('€4.00');
  await press('Active');
  expect(pay.mock.lastCall?.[0]).toMatchObject({ currency: 'EUR', price: 4 });
});

test("on a phone without Apple Pay, an Apple Pay card can't be used, and the rider reads why", async () => {
  jest.replaceProperty(applePay, 'existsHere', false);
  const navigate = jest.spyOn(NavigationService, 'navigate').mockClear().mockImplementation();
  // Presses the alert's last button at once in the rider's place, so the navigation that follows
  // can be checked directly.
  const alert = jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  const card = getCreditCardsSuccess([{ id: '1', type: 'CARD', brand: 'visa_applepay' }]);
  await show(<Balance />, actions.getPackagesSuccess([offer('A', 12)]), card);
  await press('Add €12.00');
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Switch primary payment method']);
  expect(navigate.mock.calls).toEqual([['Payment']]);

  // The second page gets a new store but shares the navigation mock, so its call is added to the
  // first one in the list below.
  const params = { selectedPackage: offer('A', 12) };
  const answer = await show(
    <AllPayment {...({ route: { params } } as ScreenProps<'AllPayments'>)} />,
    getAppSettingsByKeySuccess([{ key: 'payment.methods', value: { applePay: true } }]),
    card,
  );
  await press('Add payment method');
  expect(navigate.mock.calls).toEqual([['Payment'], ['Payment']]);
  // While one way to pay is at work, the others rest.
  await answer(
    getAppSettingsByKeySuccess([{ key: 'payment.methods', value: { sofort: true } }]),
    actions.buyPackage({ packageToBuy: { packageCode: 'A' } }),
  );
  await expectDisabled(() => screen.getByRole('button', { name: /^Sofort/i }));

  // The sheet for the fee gives the reason in a text and leaves out its buying button, instead of
  // raising an alert.
  const handlers = { closeModal() {}, buttonOnPress() {} };
  await show(
    <SignUpFeeModal
      isOpen
      purchase={offer('FEE', 1, { signup: true })}
      inProgress={false}
      {...handlers}
    />,
    card,
  );
  await screen.findByText(/^You cannot use Apple Pay/);
  expect(screen.queryByRole('button', { name: 'Active' })).toBeNull();
});

const visa = getCreditCardsSuccess([{ id: '2', type: 'CARD', brand: 'visa', last4: '4242' }]);
const feePage = <SignUpFee {...({ route: { params: {} } } as ScreenProps<'SignUpFee'>)} />;

// Each row holds a page, the options pressed in turn, the labels of the buttons that open the
// sheet and buy, a function that builds the list around a code, and the payload expected in the
// end.
test.each([
  [
    'plan',
    <MembershipPackages key="" />,
    [/€8/, /€9/],
    ['Become a member', 'Buy'],
    (code: string) =>
      actions.getSubscriptionsSuccess(
        ['A', 'B', code].map((each, i) => ({ ...plan(each), price: 7 + i })),
      ),
    { subscription: { code: 'OLD' } },
  ],
  [
    'pass',
    <RidePassPlan key="" {...withPass<'RidePassPlan'>()} />,
    [],
    ['Buy', 'Confirm'],
    (code: string) =>
      actions.getRidePassesSuccess([
        { ...ridePass, code: 'OTHER' },
        { ...ridePass, price: code === 'OLD' ? 9 : 10 },
      ]),
    { packageToBuy: { packageCode: 'PASS', timePass: true } },
  ],
  [
    'fee',
    feePage,
    [/^A/, /^OLD/],
    ['Buy Ride Pass', 'Active'],
    (code: string) =>
      actions.getPackagesSuccess(
        ['A', 'B', code].map((each) =>
          offer(each, 1, { signup: true, price: each === 'OLD' ? 9 : 10 }),
        ),
      ),
    { packageToBuy: { packageCode: 'OLD' } },
  ],
] as const)(
  'a sheet sells the %s that it was opened with, even if the list has changed',
  async (_, page, choices, [open, buy], offerOf, order) => {
    // For the plan, OLD costs 7 + 2 = 9 and is chosen last. NEW then takes its place at the same
    // price, so only the payload can tell which one was sold. The pass keeps its code while its
    // price goes from 9 to 10, and the fee changes both.
    const answer = await show(page, offerOf('OLD'), visa);
    for (const name of choices) await press(name, 'radio');
    await press(open);
    await screen.findByRole('button', { name: buy });
    // Also marks the passes as loading again, so the pass's sheet has to stay open while its page
    // has no settled list.
    await answer(offerOf('NEW'), actions.getRidePasses());
    screen.getAllByText(/€9/);
    await press(buy);
    // Compares only the fields named in the row, so the payload may carry more, such as the
    // callback sent along with a plan.
    expect(sent.at(-1)).toMatchObject({ payload: order });
  },
);

test('riders can cancel what they have, even if the tenant no longer offers it', async () => {
  const membership = { subscription: plan('A'), autoRenewal: 'ACTIVE' } as CustomerSubscription;
  // No list of plans is loaded, and the additions on offer hold just a child seat. The membership
  // and the insurance are thus known only from the rider's own records.
  await show(
    wallet,
    actions.getMembershipSuccess(membership),
    getCustomerSuccess({ customProperties: { insurance: true } }),
    getRentalAdditionsSuccess([{ code: 'CHILD_SEAT' }]),
  );
  await press(/Membership/);
  await press('Cancel Membership');
  await press(/Insurance/);
  await press('Cancel');
  // The full list in order proves that the presses in between dispatched nothing else.
  expect(types()).toEqual([actions.cancelMembership.type, editCustomerWithoutRedirection.type]);
});

test("a pass's summary shows an end only if the pass has one", async () => {
  const answer = await show(
    <RidePassSummary {...withPass<'RidePassSummary'>()} />,
    actions.getRidePassesSuccess([ridePass]),
  );
  screen.getByText('Price');
  expect(screen.queryByText('Expiring')).toBeNull();
  // The end arrives through the store alone, as the route's pass stays without one.
  await answer(actions.getRidePassesSuccess([{ ...ridePass, validUntil: '2027-03-15T12:00Z' }]));
  screen.getByText('Expiring');
});
