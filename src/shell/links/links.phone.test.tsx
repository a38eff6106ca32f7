/*
 * Mounts the whole app on a test backend and sends each row of the route table through
 * `LinkingService.linkRoute`, first signed out, then signed in. A helper opens a row's links,
 * compares the screen that is shown with the expected one and leaves it again by its own button.
 * The signed-out round has to come first, because the sign-in after it also shows which of those
 * links was kept.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { DeepLinkRoute } from '@/core/navigation';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';

/** Parameters that only the app itself may give to its screens. */
const FOREIGN = 'customTutorialSlides=abc&customFunction=1&hideCloseButton&link=x&url=y&screen=z';

test('no link leaves the rider on a broken screen or without a way back', async () => {
  const sandbox = await startBackend();
  await mountApp();
  const { profileConfig } = require('@/core/config') as typeof import('@/core/config');
  const { LinkingService } = require('./linkingService') as typeof import('./linkingService');
  const { DEEP_LINK_ROUTES, NavigationService, navigationRef } =
    require('@/core/navigation') as typeof import('@/core/navigation');
  const rows: readonly DeepLinkRoute[] = DEEP_LINK_ROUTES;
  const shown = () => navigationRef.getCurrentRoute()?.name;

  async function open({ path, keys = [], flags = [] }: DeepLinkRoute, expected: string) {
    // The second query gives the row's own parameters without values. `parseLink` turns "code="
    // into `true`, so `linkFor` drops it as a text but still passes it on as a flag.
    for (const query of [FOREIGN, [...keys, ...flags].map((key) => `${key}=`).join('&')]) {
      const link = `${path}?${query}`;
      await act(async () => LinkingService.linkRoute(`${profileConfig.deepLinkUrl}${link}`));
      // The link is compared along with the screen so that a failure tells which link it was.
      await waitFor(() => expect([link, shown()]).toEqual([link, expected]));
      if (expected === 'Map') continue;
      const [wayBack] = await screen.findAllByRole('button', { name: /^(Back|Close)$/ });
      if (wayBack) await userEvent.press(wayBack);
      expect([link, shown()]).not.toEqual([link, expected]);
      await act(async () => NavigationService.navigate('Map'));
    }
  }

  await hands.seeButton('Sign in');
  for (const row of rows) {
    const entrance = row.path === 'tavik' ? 'PhoneRegistration' : 'LoginOptions';
    await open(row, entrance);
  }

  // Each kept link replaces the one before, so the last row that needs a sign-in, "buyRidePass",
  // decides the screen.
  await signIn(sandbox.world);
  // After the sign-in, the last link that needed it is followed. Links with a bank's answer don't count.
  await waitFor(() => expect(shown()).toBe('RidePasses'));
  await act(async () => NavigationService.navigate('Map'));
  await hands.seeButton('Menu');
  for (const row of rows) {
    await open(row, row.authRequired ? row.routeName : 'Map');
  }
  await hands.seeButton('Menu');
  await sandbox.close();
});
