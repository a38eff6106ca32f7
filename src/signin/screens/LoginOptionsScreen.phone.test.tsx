/*
 * Plays links from Zel's page into the mounted app and counts the token exchanges that reach the
 * test backend. First a link with a foreign state arrives during a password sign-in, then the
 * right one arrives twice. The alert count shows the refusals, and the store shows whether the
 * rider is signed in.
 */
import { act, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands } from '@/testing/signIn';
import { createSocialAccounts } from '../../../sandbox/signin/socialAccounts';

test("Zel's code counts once, and only with the state that was sent; another doesn't stop a sign-in", async () => {
  // Presses an alert's first button at once, so that no dialog keeps the test waiting.
  const alert = jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());
  const { world, close } = await startBackend();
  await mountApp();
  const { profileConfig } = require('@/core/config') as typeof import('@/core/config');
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  const { LinkingService } =
    require('@/shell/links/linkingService') as typeof import('@/shell/links/linkingService');
  const { loginUser, logoutUser } =
    require('../store/actions') as typeof import('../store/actions');

  // Asks for a new code each time, so a refusal can't come from a used code, only from the state.
  const arrive = (state: string) => {
    const code = world.use(createSocialAccounts).authorize({ email: 'zeno@velmora.example' });
    const link = `signin/openid/zel?code=${code}&state=${state}`;
    return act(async () => LinkingService.linkRoute(`${profileConfig.deepLinkUrl}${link}`));
  };
  const exchanges = () => world.record.list({ path: '/user/openid-token-exchange' }).length;
  const refused = (times: number) => waitFor(() => expect(alert).toHaveBeenCalledTimes(times));
  const signOut = async () => {
    await act(async () => store.dispatch(logoutUser()));
    await hands.seeButton('Sign in');
  };

  await hands.seeButton('Sign in');
  // Stands for the state that opening Zel's page would have stored.
  await secureStorage.setItem('ZEL_STATE', 'ours');
  // Keeps the password sign-in unanswered until `letGo`, so that the foreign link arrives in the
  // middle of it.
  const letGo = world.answers.hold({ path: '/sign-in-email' });
  const { email = '', password = '' } = world.sampleRiders[0] ?? {};
  await act(async () => store.dispatch(loginUser({ email, password })));
  await arrive('theirs');
  await refused(1);
  letGo();
  await waitFor(() => expect(store.getState().auth.isAuthorized).toBe(true), { timeout: 5000 });
  // The foreign link was refused before its code was sent anywhere.
  expect(exchanges()).toBe(0);

  await signOut();
  // With its storage full, Android reports an error although the entry is gone for the app.
  const { removeItem } = secureStorage;
  // Really removes the entry and then fails, so the sign-in must go on in spite of the error.
  const removal = jest.spyOn(secureStorage, 'removeItem').mockImplementation(async (key) => {
    await removeItem(key);
    throw new Error('Full');
  });
  await arrive('ours');
  await waitFor(() => expect(store.getState().auth.isAuthorized).toBe(true), { timeout: 5000 });
  removal.mockRestore();
  await signOut();
  // The state was used up by the first link, so the same one is refused now and the count of
  // exchanges stays at one.
  await arrive('ours');
  await refused(2);
  expect(exchanges()).toBe(1);
  await close();
});
