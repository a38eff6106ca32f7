/*
 * Checks how links are read, which screen they open and when they must not open one. Most tests
 * set up a rider's state, follow a link and look at the last call of the replaced `navigate`, so
 * no real navigator is needed. The later tests cover riders who are on a ride or in the middle of
 * something, where an alert or nothing at all takes the place of a screen.
 */
import { profileConfig } from '@/core/config';
import { type Begun, NavigationService, navigationRef } from '@/core/navigation';
import { connectStore } from '@/core/store/access';
import { processPaypalCard } from '@/payments/store/actions';
import { showAlert } from '@/platform/alert';
import { cardSheet } from '@/platform/cardSheet';
import { freshState } from '@/testing/state';
import { keptLink } from './keptLink';
import { addLinkingListeners, LinkingService, parseLink } from './linkingService';

jest.mock('@/platform/alert');

const base = profileConfig.deepLinkUrl;
const dispatch = jest.fn();
/**
 * The replacement only records its calls, which `follow` reads.
 */
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();

/**
 * Connects a fresh state for each call, by default a rider with a payment source and no ride. The
 * arguments overwrite single fields; the state is returned so that a test can change it further.
 */
function signedIn(
  isAuthorized: boolean,
  customer: object = {},
  payment: object = {},
  rental: object = {},
) {
  const state = freshState();
  Object.assign(state.auth, { appLoaded: true, isAuthorized });
  Object.assign(state.auth.getCustomer.customer, { paymentState: 'SOURCE_ADDED', ...customer });
  Object.assign(state.payment, payment);
  Object.assign(state.map, { rental });
  connectStore({ getState: () => state, dispatch });
  return state;
}

/**
 * Returns the arguments of the last navigation, or undefined if there has been none since the
 * mocks were cleared. In a test that follows several links, an earlier call can therefore still
 * show up.
 */
async function follow(path: string) {
  LinkingService.linkRoute(`${base}${path}`);
  // A screen opens only after a promise, even if the navigator is ready.
  await Promise.resolve();
  await Promise.resolve();
  return navigate.mock.lastCall;
}

beforeEach(() => {
  jest.clearAllMocks();
  // Clearing the mocks empties their calls but keeps their return values, so the defaults are set
  // again for each test.
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentOptions').mockReturnValue({});
  signedIn(true);
});

// The rows fix the rules of reading. A name without `=` becomes true, an empty value is dropped,
// and a value ends at the next `=` or `?`, so `A=B` gives `A`. Values are not decoded. A link
// cannot set `deeplinkPath` itself, and names that would touch an object's prototype are left out.
test.each([
  ['promotions?code=SPRING&ref', { code: 'SPRING', ref: true, deeplinkPath: 'promotions' }],
  ['promotions?code=A=B', { code: 'A', deeplinkPath: 'promotions' }],
  ['promotions?code=&code=2', { code: '2', deeplinkPath: 'promotions' }],
  ['map?a=%20b?c=1', { a: '%20b', deeplinkPath: 'map' }],
  ['map?deeplinkPath=wallet', { deeplinkPath: 'map' }],
  ['bookings&initialRoute', { initialRoute: true, deeplinkPath: 'bookings' }],
  ['map?x=1&initialRoute', { x: '1', initialRoute: true, deeplinkPath: 'map' }],
  ['map?__proto__=1&constructor=2&prototype', { deeplinkPath: 'map' }],
])('reads %s', (path, params) => {
  // The strict comparison also fails on a key that is present but undefined.
  expect(parseLink(`${base}${path}`).params).toStrictEqual(params);
});

// Paths are matched by their beginning, as `walletful` shows, and several of them share a screen.
test.each([
  ['wallet?success=true', 'Payment'],
  ['walletful', 'Payment'],
  ['promotions', 'Promotions'],
  ['bookings', 'Bookings'],
  ['profile', 'EditProfile'],
  ['login', 'LoginOptions'],
  ['signin/openid/zel?code=1', 'LoginOptions'],
  ['map', 'Map'],
  ['tutorial', 'Tutorial'],
  ['joinBusiness?code=1', 'BusinessCode'],
  ['leaveBusiness', 'Payment'],
  ['updateBusinessRequest', 'Payment'],
  ['addPayment?success=true', 'Payment'],
  ['buyPackage', 'Payment'],
  ['packages', 'Balance'],
  ['tavik?tavikToken=t&vehicleId=7', 'Map'],
  ['referral', 'Referral'],
  ['buyRidePass', 'RidePasses'],
])('%s opens %s', async (path, routeName) => {
  expect(await follow(path)).toEqual([
    routeName,
    { link: expect.objectContaining({ deeplinkPath: expect.any(String) }) },
  ]);
});

// The code after the slash becomes a parameter of the map. With nothing after the slash, the map
// opens without one.
test('a vehicle link opens the map with the vehicle', async () => {
  expect(await follow('vehicle/AB12')).toEqual([
    'Map',
    { link: { vehicleCode: 'AB12', deeplinkPath: 'map' } },
  ]);
  expect(await follow('vehicle/')).toEqual(['Map', { link: { deeplinkPath: 'map' } }]);
});

// Upper and lower case count: `Wallet` is not `wallet`, and its parameters are dropped as well.
test('an unknown path opens the bare map', async () => {
  expect(await follow('Wallet?success=true')).toEqual(['Map', { link: { deeplinkPath: 'map' } }]);
});

// The path would be a known one, but under a foreign address neither it nor its parameters count.
test('a notice with an address that is not the app’s opens the bare map', async () => {
  LinkingService.linkRoute('https://example.org/wallet?success=true');
  await Promise.resolve();
  expect(navigate.mock.calls).toEqual([['Map', { link: { deeplinkPath: 'map' } }]]);
});

// Which parameters pass depends on the path: `code` reaches `leaveBusiness` but not `wallet` or
// `updateBusinessRequest`. Flags such as `openBusiness=1` arrive as true.
test.each([
  ['leaveBusiness?code=7', { code: '7' }],
  [
    'wallet?pending&openBusiness=1&success=&initialRoute',
    { pending: true, openBusiness: true, initialRoute: true },
  ],
  ['tutorial?customFunction=1&customTutorialSlides=abc', {}],
  ['signin/openid/zel?code=1&state=s&link=x', { code: '1', state: 's' }],
  ['wallet?code=7&groupId=1&requestId=2&state=APPROVED&success=true', { success: 'true' }],
  [
    'updateBusinessRequest?groupId=1&requestId=2&state=APPROVED&code=7',
    { groupId: '1', requestId: '2', state: 'APPROVED' },
  ],
])('%s hands on only the parameters that its screen expects', async (path, params) => {
  expect((await follow(path))?.[1]).toStrictEqual({
    link: { ...params, deeplinkPath: path.split('?')[0] },
  });
});

// The sign-in opens without the vehicle's link, whereas a `login` link hands on its own code. A
// partner's link leads to the phone registration instead, and its token and vehicle go to the
// store.
test('signed out, links that need a rider lead to the sign-in', async () => {
  signedIn(false);
  expect(await follow('vehicle/AB12')).toEqual(['LoginOptions', undefined]);
  expect(await follow('login?code=1')).toEqual([
    'LoginOptions',
    { link: { code: '1', deeplinkPath: 'login' } },
  ]);
  expect(await follow('tavik?tavikToken=t&vehicleId=7')).toEqual(['PhoneRegistration', undefined]);
  expect(dispatch).toHaveBeenLastCalledWith(
    expect.objectContaining({ payload: { token: 't', vehicleId: '7' } }),
  );
});

// A required but empty first name makes the profile incomplete, so the link is kept. Following a
// link that needs no complete profile clears the kept one, and once the name is no longer
// required, the vehicle's link is not kept at all.
test('a link to a vehicle waits until the rider’s profile is complete', async () => {
  const state = signedIn(true, { firstName: '' });
  Object.assign(state.auth.getCustomer, { isLoaded: true });
  const { firstName } = state.auth.settings['user.requiredFields'].profile;
  firstName.required = true;
  await follow('vehicle/AB12');
  expect(keptLink()).toBe(`${base}vehicle/AB12`);
  await follow('packages');
  expect(keptLink()).toBeUndefined();
  firstName.required = false;
  await follow('vehicle/AB12');
  expect(keptLink()).toBeUndefined();
});

test("a partner's rider without a payment source stays where they are", async () => {
  signedIn(true, { signInMethods: ['TAVIK'], paymentSourceIsAvailable: false });
  expect(await follow('wallet')).toBeUndefined();
  expect(showAlert).toHaveBeenCalledTimes(1);
  // The answer from a payment passes where the plain `wallet` link was stopped, and the count of
  // alerts stays at one.
  expect(await follow('wallet?success=true')).toEqual(['Payment', expect.anything()]);
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect(await follow('packages')).toEqual(['Balance', expect.anything()]);
});

// Adds the listeners twice with the same initial link, yet the link may be recorded only once. It
// is recorded in its rewritten form, as a `map` link with the vehicle's code.
test('the link that opened the app is recorded once, also across a sign-out', async () => {
  const { links } = jest.requireActual('@/platform/links');
  // Does nothing until `subscribe` hands over the real listener.
  let receive = (_: string) => {};
  jest.spyOn(links, 'subscribe').mockImplementation((listener) => {
    receive = listener as typeof receive;
    return () => {};
  });
  jest.spyOn(links, 'getInitialLink').mockResolvedValue(`${base}vehicle/AB12`);
  await addLinkingListeners();
  await addLinkingListeners();
  // Kits are called back through such links, which the app ignores.
  receive('fb123://authorize#state=1');
  LinkingService.destroy();
  expect(dispatch.mock.calls.map(([{ payload }]) => payload)).toEqual([
    `${base}map?vehicleCode=AB12`,
    null,
  ]);
});

const anna = { paymentState: 'NONE' };
/**
 * The payment state of a rider who is away adding a source. Without a group's number the source is
 * their own.
 */
const left = (userGroupId?: number) => ({ awaitedSource: { userGroupId } });

// The last column counts the expected dispatches. An empty payment state is treated like `NONE`,
// because the record may not have loaded yet. A declined source opens the same screen but
// dispatches nothing, and a group's source leads to the payment page.
test.each([
  ['their first source', anna, left(), 'true', 'SignUpProcessed', 1],
  [
    'one before their record has loaded',
    { paymentState: '' },
    left(),
    'true',
    'SignUpProcessed',
    1,
  ],
  ['one that was declined', anna, left(), 'false', 'SignUpProcessed', 0],
  ["a group's source", anna, left(3), 'true', 'Payment', 0],
])('a new rider comes back from adding %s', async (_, rider, payment, success, screen, times) => {
  signedIn(true, rider, payment);
  expect(await follow(`addPayment?success=${success}`)).toEqual([
    screen,
    { link: { deeplinkPath: 'addPayment', success } },
  ]);
  // With a count of 0 the expected list is empty, so any dispatch would fail the test.
  expect(dispatch.mock.calls).toEqual(Array(times).fill([processPaypalCard()]));
});

// Without the ride, the first row would open `SignUpProcessed`; the active rental turns it into an
// alert.
test.each([
  ['addPayment?success=true', 'added'],
  ['addPayment?success=false', 'not be added'],
  ['buyPackage?success=true', 'successful'],
  ['buyRidePass?success=false', 'failed'],
  ['wallet?success=true', 'successfully'],
])("during a ride, a bank's answer opens no screen, but an alert: %s", async (path, words) => {
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'Map', name: 'Map' });
  signedIn(true, anna, left(), { state: 'ACTIVE' });
  expect(await follow(path)).toBeUndefined();
  // The title and text of an alert are joined, so the expected words may stand in either. There
  // must be exactly one alert.
  expect(jest.mocked(showAlert).mock.calls.map((texts) => texts.join(' '))).toEqual([
    expect.stringContaining(words),
  ]);
});

describe('in the middle of something', () => {
  // Sets what the current screen says the rider has begun. Called without an argument it takes
  // that back, which the cleanup below relies on.
  const standOn = (begun?: Begun) =>
    jest.spyOn(navigationRef, 'getCurrentOptions').mockReturnValue({ begun });
  afterEach(() => standOn());

  test("a bank's answer does not take riders away from what they are doing", async () => {
    standOn('work');
    expect(await follow('buyRidePass?success=true')).toBeUndefined();
  });

  // Here the bank's answer belongs to the sign-up itself, so the open form does not hold it back.
  test('the first payment source leads on, even if a form is open', async () => {
    standOn('form');
    signedIn(true, anna, left());
    expect((await follow('addPayment?success=true'))?.[0]).toBe('SignUpProcessed');
  });

  // Even an unknown path, which would only open the map, has to ask first. `as const` keeps the
  // first column as exact words, which the type `Begun` demands.
  test.each([
    ['work', 'promotions?code=SPRING'],
    ['work', 'vehicle/AB12'],
    ['form', 'packages'],
    ['form', 'nowhere'],
  ] as const)(
    'a rider who has begun something (%s) is asked before a link leads away',
    async (begun, path) => {
      standOn(begun);
      expect(await follow(path)).toBeUndefined();
      // The alert's third argument holds its buttons. The first has no handler, so staying changes
      // nothing; the second carries on with the link.
      const [stay, leave] = jest.mocked(showAlert).mock.lastCall?.[2] ?? [];
      expect(stay?.onPress).toBeUndefined();
      leave?.onPress?.();
      await Promise.resolve();
      expect(navigate).toHaveBeenCalledTimes(1);
    },
  );

  // The ride comes first: the rider is told about it and is not asked whether to leave.
  test('during a ride, a link to another vehicle shows only an alert', async () => {
    standOn('work');
    signedIn(true, {}, {}, { id: 1, state: 'ACTIVE' });
    expect(await follow('vehicle/AB12')).toBeUndefined();
    expect(jest.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual([
      'You are on a ride',
    ]);
  });

  // Signed out, this link would otherwise open the sign-in from its start.
  test('a link does not interrupt a sign-in', async () => {
    standOn('signIn');
    signedIn(false);
    expect(await follow('vehicle/AB12')).toBeUndefined();
  });
});

// The sheet gets the full address, including the query.
test('a link back to the card sheet is handed to the sheet, and opens no screen', async () => {
  const handleReturn = jest.spyOn(cardSheet, 'handleReturn');
  expect(await follow('stripeRedirect?setup_intent=1')).toBeUndefined();
  expect(handleReturn).toHaveBeenCalledWith(`${base}stripeRedirect?setup_intent=1`);
});
