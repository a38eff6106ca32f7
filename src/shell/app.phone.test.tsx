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
  await sandbox.close();
});
