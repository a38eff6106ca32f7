/*
 * Checks an account's status and the next step of a press side by side, because the two can differ
 * for the same rider. Each row of the table gives the navigation settings and customer fields that
 * depart from a complete rider; `answer` builds a fresh state from them, connects it as the store
 * and returns the results of both selectors as a pair. The last test looks at the step alone, with
 * a payment setting that the rows leave off.
 */
import type { Customer } from '@/core/records/customer';
import { connectStore } from '@/core/store/access';
import { freshState } from '@/testing/state';
import { selectAccountStatus, selectNextStep } from './accountStatus';

const complete = { firstName: 'Mia', lastName: 'Lindner', paymentState: 'SOURCE_ADDED' } as const;

/**
 * `customer` is assigned after `complete`, so a row's fields win: `{ lastName: '' }` takes
 * 'Lindner' away. The last name is also made a required field, so that an empty one can count as
 * missing.
 */
function answer(navigation: object, customer: Partial<Customer>, obligatory = false) {
  const state = freshState();
  const { auth } = state;
  Object.assign(auth.getCustomer.customer, complete, customer);
  auth.settings = {
    ...auth.settings,
    navigation: { ...auth.settings.navigation, ...navigation },
    'payment.methods': { ...auth.settings['payment.methods'], obligatory },
    'user.requiredFields': {
      profile: {
        ...auth.settings['user.requiredFields'].profile,
        lastName: { visible: true, required: true, editable: true },
      },
    },
  };
  // Has to come before the selectors run: they call `owesProfile()` without passing the state on,
  // so it can't get this one from its arguments.
  connectStore({ getState: () => state, dispatch: (action) => action });
  return [selectAccountStatus(state), selectNextStep(state)];
}

const checked = { verification: true, veriff: true };
/**
 * One of the two manual flags is enough for `selectFacts` to let an `UNVERIFIED` or `RETRY` from
 * staff undo a verified licence.
 */
const byHand = { verification: true, manualDrivingLicenseVerification: true };
const wallet = { wallet: true };
const partner = { signInMethods: ['TAVIK'] };
const nobody = { lastName: '' };

test.each<[string, object, Partial<Customer>, ReturnType<typeof answer>]>([
  ['nothing is missing', {}, {}, ['ready', 'EditProfile']],
  ['a name is missing', checked, nobody, ['profileIncomplete', 'gates']],
  ['a partner’s rider owes no name', {}, { ...nobody, ...partner }, ['ready', 'EditProfile']],
  [
    'a partner’s rider counts as ready, but a press still leads to the licence',
    checked,
    { ...partner, licenseVerificationState: 'UNVERIFIED' },
    ['ready', 'DrivingLicense'],
  ],
  [
    'a licence that is being checked asks for nothing more',
    checked,
    { licenseVerificationState: 'PROCESSING' },
    ['documentsProcessing', 'EditProfile'],
  ],
  [
    'a rejected licence has no next step, even where no kit checks it',
    { verification: true },
    { licenseVerificationState: 'REJECTED' },
    ['documentsRejected', undefined],
  ],
  [
    'a licence that is asked for again',
    checked,
    { licenseVerificationState: 'RETRY' },
    ['documentsRetry', 'DrivingLicense'],
  ],
  [
    'a missing document counts where staff check only one kind',
    byHand,
    { manualVerificationState: 'UNVERIFIED' },
    ['documentsMissing', 'DrivingLicense'],
  ],
  [
    'a document that staff have refused can be sent again',
    byHand,
    { licenseVerificationState: 'RETRY', manualVerificationState: 'RETRY' },
    ['documentsRetry', 'DrivingLicense'],
  ],
  ['nothing to pay with', wallet, { paymentState: 'NONE' }, ['paymentMissing', 'SignUpAllPayment']],
  ['no wallet, nothing to pay with', {}, { paymentState: 'NONE' }, ['ready', 'EditProfile']],
])('%s', (_, navigation, customer, expected) => {
  expect(answer(navigation, customer)).toEqual(expected);
});

// `PUSH_INITIATED` counts as having no payment source while the wallet is on, so the step depends
// on `obligatory`: true gives `gates`, false would give `SignUpAllPayment`.
test('where a payment source is obligatory, the gates ask for it', () => {
  expect(answer(wallet, { paymentState: 'PUSH_INITIATED' }, true)[1]).toBe('gates');
});
