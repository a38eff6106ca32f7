import { userEvent } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';

test('a rider signs in after the first start and opens the menu', async () => {
  const sandbox = await startBackend();
  const [rider] = sandbox.world.sampleRiders;
  const app = await mountApp();
  const press = async (name: string) => userEvent.press(await app.findByRole('button', { name }));

  await press('Sign in');
  await press('Log in');
  await userEvent.type(await app.findByLabelText('Enter your email'), rider?.email ?? '');
  await press('Next');
  await userEvent.type(await app.findByLabelText('Password'), rider?.password ?? '');
  await press('Next');
  await press('Menu');

  await app.findByText(/Mia/);
  await sandbox.close();
});
