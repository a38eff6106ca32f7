/*
 * Signs in against the tenant 'plain' and walks the signed-in routes alone. The table of visits is
 * the one that the fuller test uses, and again the collected faults must be empty at the end.
 */
import '@/testing/camera';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, signIn } from '@/testing/signIn';
import { signedIn } from './visits.fixture';
import { faults, listen, visitAll } from './walk.fixture';

jest.mock('@/platform/map', () => require('@/platform/map/mock'));

test('every route opens with a backend that sends only what it must', async () => {
  listen();
  const { world, close } = await startBackend({ tenant: 'plain' });
  await mountApp();
  await hands.seeButton('Sign in');
  await signIn(
    world,
    world.sampleRiders.find(({ name }) => name.startsWith('Vera')),
  );
  await visitAll(signedIn, world);
  await close();
  expect(faults).toEqual([]);
}, 300_000);
