/*
 * Drives the mounted app against a sandbox backend, from a declined card to a paid debt. The test
 * changes the sandbox's records before the app starts and reads them again later, so it checks
 * both what the rider sees and what the backend holds.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { DEBTOR } from '../../sandbox/payments/samples';
import { chargesOf, riderNamed } from '../../sandbox/wallet/wallet.fixture';

const told = answerAlerts();

/**
 * Waits, because the list changes its order only some time after the press.
 */
const seeFirst = (source: RegExp) =>
  waitFor(() =>
    expect(screen.getAllByRole('button', { name: /^Details of/ })[0]).toHaveAccessibleName(source),
  );

test('a rider whose card is declined makes another one the default, deletes the first, and pays', async () => {
  const { world, close } = await startBackend();
  const noah = riderNamed(world, 'noah');
  // Set before the app mounts, so that the first attempt to pay is declined.
  Object.assign(noah.paymentSources[0] ?? {}, { behaviour: 'CHARGES_FAIL' });
  await mountApp();
  await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === DEBTOR),
  );

  await hands.press('Menu');
  await hands.press('Wallet');
  await press(/Unpaid invoices/);
  await hands.press('Pay');
  await waitFor(() => expect(told.at(-1)).toBe('Error P102'));

  await hands.press('Back');
  await press(/noah@mail/);
  await hands.press('Make default');
  await seeFirst(/noah@mail/);
  // The default is changed a second time, now by the switch instead of the button.
  await press(/7310/);
  await hands.switchOn(/^Default Payment Source/);
  await hands.press('Back');
  await seeFirst(/7310/);
  await press(/1111/);
  await hands.press('Delete Payment Source');
  await waitFor(() =>
    expect(noah.paymentSources.map(({ id }) => id)).toEqual(['applepay-sample', 'paypal-sample']),
  );
  await press(/Unpaid invoices/);
  await hands.press('Pay');
  await waitFor(() => expect(told.at(-1)).toBe('Successful'));
  // Read from the sandbox, so a "Successful" alert alone doesn't pass.
  expect(chargesOf(world, noah)).toEqual([250, 1000]);
  await hands.seeButton('Add payment method');
  await close();
});
