import { userEvent } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { signIn } from '@/testing/signIn';

test('a rider signs in after the first start and opens the menu', async () => {
  const sandbox = await startBackend();
  const app = await mountApp();
  const press = async (name: string) => userEvent.press(await app.findByRole('button', { name }));

  await signIn(sandbox.world);
  await press('Menu');

  await app.findByText(/Mia/);
  await sandbox.close();
});
