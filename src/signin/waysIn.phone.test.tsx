/*
 * Takes a new rider through the mounted app against a sandbox backend, from sign-up to the menu,
 * and checks the details that were saved on the way.
 */
import { Alert } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { hands, passGates, signUp } from '@/testing/signIn';

test('a new rider signs up by phone, gives the missing details and reaches the map', async () => {
  // Presses the first button of an alert at once, so that no step waits for an answer.
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.());
  const { world, close } = await startBackend({ tenant: 'nightline' });
  await mountApp();
  const rider = await signUp(world);
  await passGates(world, rider);
  expect(rider.customer).toMatchObject({
    lastName: 'Brandt',
    country: 'Austria',
    postcode: '1030',
  });
  await hands.press('Menu');
  await hands.see('Documents processing');
  await close();
});
