/*
 * Lets the request for the texts fail at first, so the app starts without the backend's texts, and
 * delivers them once a screen and the menu are open. Both must then show the new words without
 * being opened again.
 */
import { DrawerActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';

test('texts that come late reach the open screen and the open menu; what was typed stays', async () => {
  const { world, close } = await startBackend();
  const path = '/resources/messages';
  world.answers.arrange({ path, status: 500, body: '', times: 0 });
  const app = await mountApp();
  await signIn(world);
  await press('Menu');
  await press('Promotions');
  await hands.type('Enter the promo / referral code', 'FREE');
  const { navigationRef } = require('@/core/navigation') as typeof import('@/core/navigation');
  // The menu opens over the promotions page, so both are mounted when the texts arrive.
  await act(async () => navigationRef.dispatch(DrawerActions.openDrawer()));
  await app.findByRole('button', { name: 'Sign Out' });

  const body = {
    'Profile.logout': { value: 'Abmelden' },
    'Promotions.apply': { value: 'Einlösen' },
  };
  // The failing answer has to go before the good one is arranged for the same path.
  world.answers.clear();
  world.answers.arrange({ path, status: 200, body });
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const { isSignedIn } =
    require('@/signin/store/actions') as typeof import('@/signin/store/actions');
  await act(async () => store.dispatch(isSignedIn()));
  await app.findByRole('button', { name: 'Abmelden' });
  await app.findByRole('button', { name: 'Einlösen' });
  // The typed code would be lost if the new texts made the page mount again.
  expect(app.getByDisplayValue('FREE')).toBeOnTheScreen();
  await close();
});
