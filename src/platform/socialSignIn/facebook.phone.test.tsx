import { socialSignIn } from '.';

jest.mock('../kits', () => ({ loadKit: (_name: string, load: () => unknown) => load() }));

// As the kit does, it holds on to the token of last time until it is told to log out.
let mockToken: string | undefined;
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

test("Facebook's kit answers a token or a cancel, and never the token of the rider before", async () => {
  mockDialog.mockImplementationOnce(async () => {
    mockToken = 'lena';
    return { isCancelled: false };
  });
  expect(await signIn()).toEqual({ token: 'lena' });
  expect(mockDialog).toHaveBeenCalledWith(['public_profile', 'email']);

  mockDialog.mockResolvedValueOnce({ isCancelled: false });
  await expect(signIn()).rejects.toThrow('LoginFacebook response not defined');

  mockDialog.mockResolvedValueOnce({ isCancelled: true });
  expect(await signIn()).toBe('cancelled');
});
