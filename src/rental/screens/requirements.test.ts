/*
 * Checks how unmet requirements become cards, which button a card gets, and how an app's number is
 * read from a store link. The card tests start from one default rider and change a single field
 * where the outcome depends on it.
 */
import { extractAppStoreId } from './appStoreRating';
import { getRequirementsCards } from './requirements';

const rider = { isLicenseRejected: false, paysFeeByCard: true };

/**
 * Each message is its code plus a full stop, so an expected "EMAIL." shows which requirement it
 * came from.
 */
const unmet = (...codes: string[]) =>
  codes.map((rentalRequirement) => ({ rentalRequirement, message: `${rentalRequirement}.` }));

test('conditions of one kind share a card, in the order in which their kinds come up', () => {
  const cards = getRequirementsCards(
    unmet('PAYMENT_ANY', 'EMAIL', 'NEW_ONE', 'PAYMENT_SOURCE', 'NEW_ONE'),
    rider,
  );
  // PAYMENT_SOURCE comes fourth but joins the first card, because its group already has one.
  // NEW_ONE belongs to no group, so its two entries stay two untitled cards.
  expect(cards.map(({ title, messages }) => [title, ...messages])).toEqual([
    ['Payment method', 'PAYMENT_ANY.', 'PAYMENT_SOURCE.'],
    ['Missing profile information:', 'EMAIL.'],
    [undefined, 'NEW_ONE.'],
    [undefined, 'NEW_ONE.'],
  ]);
  expect(cards.map(({ button }) => button?.route)).toEqual([
    'Payment',
    'EditProfile',
    undefined,
    undefined,
  ]);
});

test('the sign-up fee has a button only where no card pays it', () => {
  const routeOf = (paysFeeByCard: boolean) =>
    getRequirementsCards(unmet('SIGNUP_FEE_PUSH'), { ...rider, paysFeeByCard })[0]?.button?.route;
  expect([routeOf(true), routeOf(false)]).toEqual([undefined, 'SignUpAllPayment']);
});

test('a rejected licence cannot be sent again', () => {
  const routeOf = (isLicenseRejected: boolean) =>
    getRequirementsCards(unmet('LICENSE'), { ...rider, isLicenseRejected })[0]?.button?.route;
  expect([routeOf(false), routeOf(true)]).toEqual(['DrivingLicense', undefined]);
});

// The number is cut after ten characters, which drops "?mt=8"; a shorter one stays whole, and a
// link without "/id" gives undefined.
test.each([
  ['https://apps.apple.com/at/app/velmora/id1234567890?mt=8', '1234567890'],
  ['https://apps.apple.com/app/id123', '123'],
  ['https://apps.apple.com', undefined],
])('the app in %s is number %s', (link, id) => {
  expect(extractAppStoreId(link)).toBe(id);
});
