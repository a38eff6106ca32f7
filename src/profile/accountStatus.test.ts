import type { Customer } from '@/core/records/customer';
import { connectStore } from '@/core/store/access';
import { freshState } from '@/testing/state';
import { selectAccountStatus, selectNextStep } from './accountStatus';

const complete = { firstName: 'Mia', lastName: 'Lindner', paymentState: 'SOURCE_ADDED' } as const;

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
  connectStore({ getState: () => state, dispatch: (action) => action });
  return [selectAccountStatus(state), selectNextStep(state)];
}

const checked = { verification: true, veriff: true };
const byHand = { verification: true, manualDrivingLicenseVerification: true };
const wallet = { wallet: true };
const partner = { signInMethods: ['TAVIK'] };
const nobody = { lastName: '' };

test.each<[string, object, Partial<Customer>, ReturnType<typeof answer>]>([
  ['nothing is missing', {}, {}, ['ready', 'EditProfile']],
  ['a name is missing', checked, nobody, ['profileIncomplete', 'gates']],
  ['a partner’s rider owes no name', {}, { ...nobody, ...partner }, ['ready', 'EditProfile']],
  [
    'a partner’s rider is greeted, but still needs a licence',
    checked,
    { ...partner, licenseVerificationState: 'UNVERIFIED' },
    ['ready', 'DrivingLicense'],
  ],
  [
    'a licence in progress holds nobody back',
    checked,
    { licenseVerificationState: 'PROCESSING' },
    ['documentsProcessing', 'EditProfile'],
  ],
  [
    'a refused licence is the end, also where no kit checks it',
    { verification: true },
    { licenseVerificationState: 'REJECTED' },
    ['documentsRejected', undefined],
  ],
  [
    'another try',
    checked,
    { licenseVerificationState: 'RETRY' },
    ['documentsRetry', 'DrivingLicense'],
  ],
  [
    'one kind of document checked by hand is enough to miss it',
    byHand,
    { manualVerificationState: 'UNVERIFIED' },
    ['documentsMissing', 'DrivingLicense'],
  ],
  [
    'one checked by hand that was refused, and is sent again',
    byHand,
    { licenseVerificationState: 'RETRY', manualVerificationState: 'RETRY' },
    ['documentsRetry', 'DrivingLicense'],
  ],
  ['nothing to pay with', wallet, { paymentState: 'NONE' }, ['paymentMissing', 'SignUpAllPayment']],
  ['no wallet, nothing to pay with', {}, { paymentState: 'NONE' }, ['ready', 'EditProfile']],
])('%s', (_, navigation, customer, expected) => {
  expect(answer(navigation, customer)).toEqual(expected);
});

test('an obligatory payment source is asked for by the gates', () => {
  expect(answer(wallet, { paymentState: 'PUSH_INITIATED' }, true)[1]).toBe('gates');
});
