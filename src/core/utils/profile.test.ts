/*
 * Checks when a rider's record counts as incomplete, how many stages the sign-up has, and how
 * riders of the partner platform are stopped at features for full members. `connect` puts a
 * customer and changed settings into the store that the code reads. Alerts and navigation are
 * mocks, so a test can press an alert's button itself and see where it leads.
 */
import { showAlert } from '@/platform/alert';
import { NavigationService } from '../navigation';
import type { Customer } from '../records/customer';
import { settingsDefaults } from '../settings/defaults';
import { connectStore } from '../store/access';
import type { RootState } from '../store/state';
import { calculateProgressBar, isProfileIncomplete, type ProfileFieldRules } from './profile';
import { checkIsOnlyTavikUser } from './tavik';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('../navigation', () => ({ NavigationService: { navigate: jest.fn() } }));

const dispatch = jest.fn();

/**
 * Lays the given rules and navigation switches over the default settings. It writes into the
 * document, so `settingsDefaults` has to return a new one each time, or the rules of one case
 * would still apply in the next.
 */
function connect(
  customer: Partial<Customer>,
  rules: Partial<ProfileFieldRules> = {},
  navigation = {},
) {
  const settings = settingsDefaults();
  Object.assign(settings['user.requiredFields'].profile, rules);
  Object.assign(settings.navigation, navigation);
  // `isAuthorized` is left out, so the record does not count as awaited and `isProfileIncomplete`
  // really compares the fields.
  const state = { auth: { settings, getCustomer: { customer } } } as unknown as RootState;
  connectStore({ getState: () => state, dispatch });
}

const required = { visible: true, required: true, editable: true };
const anna = { firstName: 'Anna', lastName: 'Berg' };

// An empty text counts as missing, just like an absent field.
test.each([
  ['names required and known', anna, { firstName: required, lastName: required }, false],
  ['a required name is empty', { ...anna, lastName: '' }, { lastName: required }, true],
  ['a birth date is missing', anna, { birthdate: required }, true],
  ['nothing is required', {}, {}, false],
])('the profile when %s', (_, customer, rules, expected) => {
  connect(customer, rules);
  expect(isProfileIncomplete()).toBe(expected);
});

// One stage is fixed, and each switch adds one: `wallet` alone gives 1 + 1 + 0 = 2. The first row
// needs both to be off by default.
test.each([
  [{}, 1],
  [{ wallet: true }, 2],
  [{ wallet: true, verification: true }, 3],
])('with %j the sign-up has %d stages', (navigation, expected) => {
  connect({}, {}, navigation);
  expect(calculateProgressBar()).toBe(expected);
});

describe('a rider of the partner platform', () => {
  const partner = { signInMethods: ['TAVIK'], paymentSourceIsAvailable: false };
  // Presses the first button of the latest alert. Without an alert it does nothing, and the
  // expectation after it fails.
  const pressFullAccess = () => {
    jest.mocked(showAlert).mock.lastCall?.[2]?.[0]?.onPress?.();
  };

  beforeEach(() => {
    jest.clearAllMocks();
    connect({});
  });

  test('is stopped and led to becoming a member', () => {
    expect(checkIsOnlyTavikUser(partner)).toBe(true);
    pressFullAccess();
    expect(NavigationService.navigate).toHaveBeenCalledWith('SignUpAllPayment');

    checkIsOnlyTavikUser(partner, { type: 'own way' });
    pressFullAccess();
    expect(dispatch).toHaveBeenCalledWith({ type: 'own way' });
    // Still the one call from the first press: a given action replaces the navigation.
    expect(NavigationService.navigate).toHaveBeenCalledTimes(1);
  });

  // Either a payment source or a missing TAVIK sign-in is enough to go on. An unknown customer
  // goes on, too.
  test.each([
    { ...partner, paymentSourceIsAvailable: true },
    { signInMethods: ['EMAIL'] },
    {},
    undefined,
  ])('goes on unasked as %j', (customer) => {
    expect(checkIsOnlyTavikUser(customer)).toBe(false);
    expect(showAlert).not.toHaveBeenCalled();
  });
});
