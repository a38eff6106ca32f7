/*
 * Walks through a credit purchase in the mounted app, from signing in to the alert that reports
 * success, against a test backend started for the "plain" tenant.
 */
import { waitFor } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { signIn } from '@/testing/signIn';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture';

test('riders can buy credit from a backend that sends only what it must', async () => {
  const alerts = answerAlerts();
  const { world, close } = await startBackend({ tenant: 'plain' });
  world.settings.set('wallet', { showPackages: true });
  const { id } = riderNamed(world, 'jonas');
  await mountApp();
  await signIn(
    world,
    world.sampleRiders.find((rider) => rider.id === id),
  );
  // The last press raises the confirmation, which answerAlerts, set up beforehand, has to answer
  // for the purchase to go on.
  for (const name of ['Menu', 'Packages', /^Add/]) await press(name);
  await waitFor(() => expect(alerts).toEqual(['Confirmation', 'Successful']));
  await close();
});
