/*
 * Runs the two gate functions through tables of cases, without a store or a screen. Each profile
 * row marks fields as required in a settings document and compares the whole list of routes, order
 * included. Each payment row lays its changes over one base set of facts, so it shows just what
 * differs from a rider who has paid nothing. The last test compares the parameters too, which the
 * payment table leaves out.
 */
import type { Customer } from '@/core/records/customer';
import type { CustomerText } from '@/core/records/profile';
import { settingsDefaults } from '@/core/settings/defaults';
import { owedPayment, owedProfileRoutes, type PaymentFacts } from './gates';

/**
 * Name, required fields, the rider's record, expected routes. The second row names its fields in
 * another order than the steps have, and its two name fields give a single route.
 */
const profiles: [string, CustomerText[], Partial<Customer>, string[]][] = [
  ['nothing demanded', [], {}, []],
  [
    'all demanded and missing',
    ['postcode', 'city', 'country', 'birthdate', 'email', 'lastName', 'firstName', 'phone'],
    {},
    ['Phone', 'FirstAndLastName', 'Email', 'Birthday', 'Country', 'CityStreetPostcode'],
  ],
  ['one of two names', ['firstName', 'lastName'], { firstName: 'Mia' }, ['FirstAndLastName']],
  ['the postcode alone', ['postcode'], { city: 'Arvenholm' }, ['CityStreetPostcode']],
  ['all there', ['phone', 'street'], { phone: '+43', street: 'Wren Street 8' }, []],
];

test.each(profiles)('profile: %s', (_, required, customer, routes) => {
  const rules = settingsDefaults()['user.requiredFields'].profile;
  // This changes the document in place, so the rows hold only if `settingsDefaults()` builds a new
  // one at each call. Otherwise the row that demands all fields would spill into the later ones.
  for (const field of required) rules[field].required = true;
  expect(owedProfileRoutes(rules, customer as Customer)).toEqual(routes);
});

/** A rider who has paid nothing yet. The tenant takes its sign-up fee by card or through a bank. */
const facts: PaymentFacts = {
  wallet: true,
  obligatory: false,
  signupFeePaymentSources: ['ASYNC', 'CREDIT_CARD'],
  hasSignUpPackage: true,
  signupFeeSettled: false,
  paymentState: 'NONE',
  hasAsyncPaymentFailed: false,
  isAsyncPaymentOpen: false,
};
const byBank = ['ASYNC'];

/**
 * `undefined` in the last column means that nothing is owed. A row with `PUSH_INITIATED` alone
 * inherits `isAsyncPaymentOpen: false`, so its payment counts as lost and the rider has to choose
 * again.
 */
const payments: [string, Partial<PaymentFacts>, string | undefined][] = [
  ['no wallet', { wallet: false }, undefined],
  ['a payment source is obligatory', { obligatory: true }, 'AddCreditCard'],
  [
    'a bank payment is no source',
    { obligatory: true, paymentState: 'PUSH_COMPLETED' },
    'AddCreditCard',
  ],
  ['the fee by the source', { obligatory: true, paymentState: 'SOURCE_ADDED' }, 'SignUpFee'],
  [
    'the source may not pay the fee',
    { obligatory: true, paymentState: 'SOURCE_ADDED', signupFeePaymentSources: byBank },
    undefined,
  ],
  ['record not loaded', { obligatory: true, paymentState: '' }, undefined],
  ['nothing chosen yet', {}, 'SignUpAllPayment'],
  [
    'a bank payment is in progress',
    { paymentState: 'PUSH_INITIATED', isAsyncPaymentOpen: true },
    'SignUpProcessed',
  ],
  ['a bank payment did not come in time', { paymentState: 'PUSH_INITIATED' }, 'SignUpAllPayment'],
  [
    'a bank payment has failed',
    { paymentState: 'PUSH_INITIATED', isAsyncPaymentOpen: true, hasAsyncPaymentFailed: true },
    'SignUpAllPayment',
  ],
  ['a source, but no fee', { paymentState: 'SOURCE_ADDED' }, 'SignUpFee'],
  [
    'a source that may not pay the fee',
    { paymentState: 'SOURCE_ADDED', signupFeePaymentSources: byBank },
    undefined,
  ],
  [
    'credit bought at a bank, which alone may pay the fee',
    { paymentState: 'PUSH_COMPLETED', signupFeePaymentSources: byBank },
    'SignUpAllPayment',
  ],
  ['no fee to pay', { paymentState: 'SOURCE_ADDED', hasSignUpPackage: false }, undefined],
  ['paid', { signupFeeSettled: true }, undefined],
];

test.each(payments)('payment: %s', (_, changes, route) => {
  expect(owedPayment({ ...facts, ...changes })?.route).toBe(route);
});

test('after credit bought at a bank, the fee screen no longer sells credit', () => {
  // `PUSH_COMPLETED` is neither `NONE` nor a running payment, so `owedPayment` reaches its last
  // line, where the open fee and the card lead to the fee screen.
  const owed = owedPayment({ ...facts, paymentState: 'PUSH_COMPLETED' });
  expect(owed).toEqual({ route: 'SignUpFee', params: { payment: '' } });
});
