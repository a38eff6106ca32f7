/*
 * Signs in through the mounted app and opens the menu, then mounts the root a second time in the
 * same run of the code. That second opening must ask for a restart.
 */
import { render } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { signIn } from '@/testing/signIn';

test('a rider signs in after the first start and opens the menu', async () => {
  const sandbox = await startBackend();
  const app = await mountApp();

  await signIn(sandbox.world);
  await press('Menu');

  await app.findByText(/Mia/);

  // Android has closed the screen and opens a new one, while the code has kept running.
  const { App } = require('./App') as typeof import('./App');
  const { launch } = require('@/platform/launch') as typeof import('@/platform/launch');
  // Replaced, so that the call is only counted and nothing restarts.
  const restart = jest.spyOn(launch, 'restart').mockImplementation();
  await app.unmount();
  await render(<App />);
  expect(restart).toHaveBeenCalledTimes(1);
  await sandbox.close();
});
