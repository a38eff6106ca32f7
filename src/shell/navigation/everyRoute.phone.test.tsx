/*
 * Walks one app session through the signed-out routes, then signs in and goes on through the
 * signed-in ones. What goes wrong on the way is collected in a shared list, so the walk doesn't
 * stop at the first such fault, and the list is compared once at the end.
 */
import '@/testing/camera';
import { act } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { createTutorials } from '../../../sandbox/tenants/tutorials';
import { signedIn, signedOut } from './visits.fixture';
import { faults, listen, visitAll } from './walk.fixture';

jest.mock('@/platform/map', () => require('@/platform/map/mock'));

test('every route opens without errors, warnings, missing or cut texts, or fields behind the keyboard', async () => {
  // Comes before the app is mounted, so that warnings during the start are noted too.
  listen();
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createTutorials).replace([]);
  world.settings.set('booking', { properties: { endDestinationEnabled: false } });
  await mountApp();
  await hands.seeButton('Sign in');
  await visitAll(signedOut, world);

  // The last signed-out row leaves the code entry open, so the app returns to the map before it
  // signs in.
  await act(async () => NavigationService.navigate('Map'));
  await signIn(
    world,
    world.sampleRiders.find(({ name }) => name.startsWith('Vera')),
  );
  await visitAll(signedIn, world);
  await close();
  expect(faults).toEqual([]);
}, 300_000);
