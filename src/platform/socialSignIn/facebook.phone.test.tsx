/*
 * Runs the Facebook sign-in three times against a mocked kit: with a token, without one, and
 * cancelled. The token outlives each sign-in, so the order of the three matters.
 */
import { socialSignIn } from '.';

jest.mock('../kits', () => ({ loadKit: (_name: string, load: () => unknown) => load() }));

// Like the kit, the mock keeps the last rider's token until `logOut`.
let mockToken: string | undefined;
/**
 * Jest moves `jest.mock` calls to the top and lets their factories use outside variables only if
 * the names begin with `mock`.
 */
const mockDialog = jest.fn();
jest.mock('react-native-fbsdk-next', () => ({
  Settings: { initializeSDK: () => {} },
  LoginManager: {
    logOut() {
      mockToken = undefined;
    },
    logInWithPermissions: (permissions: string[]) => mockDialog(permissions),
  },
  AccessToken: {
    getCurrentAccessToken: async () => (mockToken ? { accessToken: mockToken } : null),
  },
}));

const signIn = () => socialSignIn.signIn('FACEBOOK', { googleWebClientId: '' });

test("a sign-in with Facebook gives a token or is cancelled, and never gives the previous rider's token", async () => {
  mockDialog.mockImplementationOnce(async () => {
    mockToken = 'lena';
    return { isCancelled: false };
  });
  expect(await signIn()).toEqual({ token: 'lena' });
  expect(mockDialog).toHaveBeenCalledWith(['public_profile', 'email']);

  // This dialog succeeds but sets no token. Without the `logOut` before it, `lena` would still be
  // there and be returned.
  mockDialog.mockResolvedValueOnce({ isCancelled: false });
  await expect(signIn()).rejects.toThrow('LoginFacebook response not defined');

  mockDialog.mockResolvedValueOnce({ isCancelled: true });
  expect(await signIn()).toBe('cancelled');
});
