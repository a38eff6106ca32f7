/*
 * Opens the social sign-in screen with the providers' kits replaced by mocks, on iOS or Android as
 * the platform says. It first checks which buttons appear, then the address that Zel's button
 * opens, then cancelled dialogs, and last a complete sign-up: through Apple on iOS and through
 * Google elsewhere. One alert spy watches over the whole run.
 */
import { Alert, Platform } from 'react-native';
import { device } from '@/platform/device';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands } from '@/testing/signIn';
import { createSocialAccounts } from '../../../sandbox/signin/socialAccounts';

// A build that has Google's kit and not Facebook's.
jest.mock('@/platform/kits', () => ({
  loadKit: (name: string, load: () => unknown) => (name.includes('google') ? load() : undefined),
}));
// Recent enough for Apple's button, until the test sets an older system for a moment.
jest.mock('expo-device', () => ({ osVersion: '17.4' }));

/**
 * Jest moves `jest.mock` calls to the top and lets their factories use outer variables only if the
 * names begin with `mock`.
 */
const mockGoogle = jest.fn();
jest.mock('@react-native-google-signin/google-signin', () => {
  let webClientId = '';
  return {
    GoogleSignin: {
      configure(options: { webClientId: string }) {
        webClientId = options.webClientId;
      },
      hasPlayServices: async () => true,
      signOut: async () => null,
      // Without a configured `webClientId` this succeeds with no token, so a forgotten `configure`
      // call makes the sign-up below fail.
      signIn: async () =>
        webClientId ? mockGoogle() : { type: 'success', data: { idToken: null } },
    },
  };
});

/**
 * The factory reads this when the module is first loaded, which must happen after this line has
 * run.
 */
const mockApple = jest.fn();
jest.mock('expo-apple-authentication', () => ({
  AppleAuthenticationScope: { FULL_NAME: 0, EMAIL: 1 },
  isAvailableAsync: async () => true,
  signInAsync: mockApple,
}));

const mockOpen = jest.fn();
jest.mock('expo-linking', () => ({
  ...jest.requireActual('expo-linking'),
  canOpenURL: async () => true,
  openURL: mockOpen,
}));

test('accounts without their kit are hidden, a cancelled dialog shows no error, a new rider is signed up', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  const { world, url, close } = await startBackend();
  const accounts = world.use(createSocialAccounts);
  const isIos = Platform.OS === 'ios';
  const app = await mountApp();
  await hands.press('Sign in');
  await hands.press('Or connect using a social account');
  await hands.seeButton('Sign in with Google');
  expect(app.queryByText('Sign in with Facebook')).toBeNull();
  expect(app.queryByText('Sign in with Apple') !== null).toBe(isIos);

  // The screen has to be closed and opened again for this to show, as the version is checked while
  // it renders.
  const oldSystem = jest.replaceProperty(device, 'systemVersion', '12.5');
  await hands.press('Close');
  await hands.press('Or connect using a social account');
  // Waits for the new screen first; otherwise the missing Apple button would prove nothing.
  await hands.seeButton('Sign in with Google');
  expect(app.queryByText('Sign in with Apple')).toBeNull();
  oldSystem.restore();
  await hands.press('Close');
  await hands.press('Or connect using a social account');

  await hands.press('Sign in with Zel');
  await hands.press('Sign in with Zel');
  await hands.until(() => mockOpen.mock.calls.length === 2);
  // Parts the fixed address from the random state. In the expected address, `url.slice(5)` drops
  // "http:", since the colon after the scheme appears there as "%3A".
  const [first, second] = mockOpen.mock.calls.map(([address]) => address.split('&state='));
  expect(first).toEqual([
    `${url}/sandbox/zel/velmora?client_id=velmora-app&scope=openid&email&phone&response_type=code&redirect_uri=http%3A${url.slice(5)}/signin/openid/zel`,
    expect.stringMatching(/^[\da-f]{32}$/),
  ]);
  // Each press makes a new state.
  expect(second[1]).not.toBe(first[1]);

  mockGoogle.mockResolvedValueOnce({ type: 'cancelled', data: null });
  await hands.press('Sign in with Google');
  if (isIos) {
    // Apple's kit reports a cancelled dialog as an error with this code, while Google's returns a
    // result of type `cancelled`.
    mockApple.mockRejectedValueOnce(Object.assign(new Error(), { code: 'ERR_REQUEST_CANCELED' }));
    await hands.press('Sign in with Apple');
    const ada = accounts.signIn({ type: 'APPLE', email: 'ada@relay.example' });
    const fullName = { givenName: ada.firstName, familyName: ada.lastName, middleName: null };
    // The name comes along with Apple's answer, so the app skips the question for it and goes on
    // to the date of birth.
    mockApple.mockResolvedValueOnce({ identityToken: ada.token, email: ada.email, fullName });
    await hands.press('Sign in with Apple');
    await hands.see('Date of birth');
    expect(world.riders.list().at(-1)?.customer).toMatchObject({
      firstName: 'Ada',
      lastName: 'Winter',
    });
  } else {
    const { token } = accounts.signIn({ type: 'GOOGLE', email: 'noah@mail.example' });
    mockGoogle.mockResolvedValueOnce({ type: 'success', data: { idToken: token } });
    await hands.press('Sign in with Google');
    // No name was passed on here, so the app asks for it.
    await hands.see("What's your name?");
  }
  // Checked at the end, so it covers the cancelled dialogs as well as the completed sign-up.
  expect(alert).not.toHaveBeenCalled();
  await close();
});
