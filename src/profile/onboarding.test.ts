/*
 * Checks which onboarding step a rider is sent to, and that this agrees with the sign-in gates on
 * payments. onboardingOf builds a whole store state from the few fields that a case names and runs
 * the real selector on it. The last test goes through combinations of payment settings instead of
 * picked examples.
 */
import type { Customer } from '@/core/records/customer';
import type { Package } from '@/core/records/wallet';
import { owedPayment } from '@/signin/store/gates';
import { freshState } from '@/testing/state';
import { type Onboarding, selectOnboarding, stepNumber } from './onboarding';

/**
 * Fields of the customer stand beside the switches for the settings; onboardingOf separates them
 * again by destructuring.
 */
interface Case extends Partial<Customer> {
  on?: object;
  obligatory?: boolean;
  hasFee?: boolean;
  isLoaded?: boolean;
  signupFeePaymentSources?: string[];
}

function onboardingOf({
  on,
  obligatory = false,
  hasFee,
  isLoaded = true,
  signupFeePaymentSources = ['ASYNC', 'CREDIT_CARD'],
  ...customer
}: Case) {
  const state = freshState();
  const { settings, getCustomer } = state.auth;
  state.auth.isAuthorized = true;
  // Makes the profile step reachable: the default city fills the field, and a case with an empty
  // city owes it.
  settings['user.requiredFields'].profile.city.required = true;
  settings['payment.methods'].obligatory = obligatory;
  settings.packages.signupFeePaymentSources = signupFeePaymentSources;
  // The case's own switches come last, so they can turn off the three defaults.
  Object.assign(settings.navigation, { wallet: true, verification: true, veriff: true }, on);
  getCustomer.isLoaded = isLoaded;
  Object.assign(getCustomer.customer, {
    city: 'Arvenholm',
    licenseVerificationState: 'VERIFIED',
    manualVerificationState: 'UNVERIFIED',
    paymentState: 'NONE',
    ...customer,
  });
  // The cast is enough because isPaymentOpen reads nothing but signup from a package.
  if (hasFee) state.packages.getPackages.packages = [{ signup: true } as Package];
  return selectOnboarding(state);
}

const byHand = { veriff: false, manualVerification: true };

// Several cases pin the order of the checks. A missing city wins over a rejected licence, and with
// the wallet off a sign-up fee asks for payment at NONE but no longer at SOURCE_ADDED.
test.each<[Onboarding, Case]>([
  ['unknown', { isLoaded: false }],
  ['profile', { city: '', licenseVerificationState: 'REJECTED' }],
  ['rejected', { licenseVerificationState: 'REJECTED' }],
  ['verification', { licenseVerificationState: 'RETRY' }],
  ['verification', { on: { ...byHand, manualDrivingLicenseVerification: true } }],
  ['payment', { on: byHand }],
  ['payment', { licenseVerificationState: 'PROCESSING' }],
  ['payment', { on: { wallet: false }, hasFee: true }],
  ['done', { on: { wallet: false }, hasFee: true, paymentState: 'SOURCE_ADDED' }],
  ['payment', { paymentState: 'PUSH_COMPLETED', obligatory: true }],
  ['payment', { paymentState: 'SOURCE_ADDED', hasFee: true }],
  ['done', { paymentState: 'PUSH_COMPLETED' }],
  ['done', { hasFee: true, signupFeeSettled: true }],
  ['done', { on: { wallet: false } }],
])('%s: %j', (expected, given) => expect(onboardingOf(given)).toBe(expected));

// With an identity check payment is number 3, which a count of 2 cuts down to 2.
test('the step is never above the count', () => {
  expect(stepNumber('payment', true, 3)).toBe(3);
  expect(stepNumber('payment', true, 2)).toBe(2);
});

const bothOf = [true, false];
const states = ['NONE', 'PUSH_INITIATED', 'PUSH_COMPLETED', 'SOURCE_ADDED'] as const;

// Covers 2 × 2 × 2 × 2 × 4 = 64 combinations, in one direction only: the banner may ask for a
// payment that the gates don't demand, but not the reverse.
test('the banner asks for a payment whenever the gates would', () => {
  const hidden = bothOf.flatMap((obligatory) =>
    bothOf.flatMap((hasFee) =>
      bothOf.flatMap((signupFeeSettled) =>
        [['ASYNC'], ['ASYNC', 'CREDIT_CARD']].flatMap((signupFeePaymentSources) =>
          states.flatMap((paymentState) => {
            const rider = { paymentState, signupFeeSettled };
            // The wallet is on here because onboardingOf switches it on by default; both sides
            // must describe the same rider.
            const owed = owedPayment({
              ...rider,
              wallet: true,
              obligatory,
              signupFeePaymentSources,
              hasSignUpPackage: hasFee,
              hasAsyncPaymentFailed: false,
              isAsyncPaymentOpen: true,
            });
            const given = { ...rider, obligatory, hasFee, signupFeePaymentSources };
            // Collects each disagreement with its inputs, so a failure prints the combinations
            // concerned and not just a false.
            return owed && onboardingOf(given) !== 'payment' ? [{ owed, ...given }] : [];
          }),
        ),
      ),
    ),
  );
  expect(hidden).toEqual([]);
});
