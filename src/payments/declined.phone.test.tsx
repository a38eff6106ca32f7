import { initPaymentSheet } from '@stripe/stripe-react-native';
import { act, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { store } from '@/core/store/access';
import { getAppSettingsByKey } from '@/core/store/actions';
import { links } from '@/platform/links';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, passGates, signUp } from '@/testing/signIn';
import { getPackagesSuccess } from '@/wallet/store/actions';
import { goodCard, typeCard } from '../../journeys/paymentGate';
import { createTutorials } from '../../sandbox/tenants/tutorials';
import type { World } from '../../sandbox/world';

const told: string[] = [];
jest.spyOn(Alert, 'alert').mockImplementation((title, _, buttons) => {
  told.push(String(title));
  setTimeout(() => buttons?.at(-1)?.onPress?.());
});
const open = jest.spyOn(links, 'open').mockResolvedValue();

const hear = (title: string) => waitFor(() => expect(told.at(-1)).toBe(title));
const subscribe = jest.spyOn(links, 'subscribe');
const comeBackBy = (path: string) =>
  act(async () =>
    subscribe.mock.lastCall?.[0](require('@/core/config').profileConfig.deepLinkUrl + path),
  );

const PROCESSING = 'Your new credit card is processing.';

async function declinedCard(world: World) {
  await hands.press('Credit Card');
  await typeCard(hands, { ...goodCard, number: '4000 0000 0000 0002' });
  world.answers.arrange({ path: '/payment/cc', method: 'POST', delay: 1000 });
  await hands.press('Next');
  await hands.see(PROCESSING);
  await hear('Error P102');
  expect(screen.queryByText(PROCESSING)).toBeNull();
  expect(screen.getByDisplayValue(goodCard.owner)).toBeVisible();
}

async function declinedCheck() {
  await hands.type('Credit card number', '4000 0000 0000 3220');
  await hands.press('Next');
  await waitFor(() => expect(open).toHaveBeenCalled());
  await comeBackBy('addPayment?success=false');
  await hear('Payment source could not be added');
  await hands.seeButton('Sofort');
}

async function payAtTheBank() {
  await hands.press('Sofort');
  await hands.press('Buy Ride Pass');
  await hands.press('Active');
  await hands.see('Payment is being processed');
}

async function declinedTransfer() {
  // The bank's page is just closed.
  await payAtTheBank();
  await hands.press('Pay another way');

  await payAtTheBank();
  await comeBackBy('buyPackage?success=false');
  await hear('Package buy failed');
  await hands.press('Close');
  await press(/: Wallet$/);
  await hands.seeButton('Sofort');
}

async function nothingForSale() {
  await hands.press('Sofort');
  await hands.seeButton('Buy Ride Pass');
  await act(async () => store.dispatch(getPackagesSuccess([])));
  // Longer than the guard against double taps, which disables it too.
  await act(() => new Promise((resolve) => setTimeout(resolve, 800)));
  expect(screen.getByRole('button', { name: /^Add / })).toBeDisabled();
}

async function cardSheetInTheDark(world: World) {
  world.settings.set('payment.methods', { provider: 'STRIPE' });
  world.settings.set('theme', { darkMode: true });
  world.settings.set('theme.colors.main.dark', { primary: '#0af' });
  await act(async () => store.dispatch(getAppSettingsByKey()));
  await waitFor(() => expect(Colors.colors.PRIMARY).toBe('#0af'));

  await act(async () => NavigationService.navigate('Invoices'));
  expect(await screen.findByText('Unpaid invoices')).toHaveStyle({ color: Colors.colors.WHITE });

  const prepare = jest.mocked(initPaymentSheet);
  prepare.mockResolvedValueOnce({ error: { code: 'Failed', message: 'No.' } } as never);
  await act(async () => NavigationService.navigate('AddCreditCard'));
  await hear('Failed');
  // Both phones refuse a colour of three digits.
  expect(prepare.mock.lastCall?.[0].appearance?.colors).toMatchObject({ primary: '#00aaff' });
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
}

test('after every no a new rider has a way on, without a back key', async () => {
  // The map's stand-in misses the phone at each movement.
  jest.spyOn(console, 'warn').mockImplementation();
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createTutorials).replace([]);
  await mountApp();
  await passGates(world, await signUp(world), 'payment');

  await declinedCard(world);
  await declinedCheck();
  await declinedTransfer();
  await nothingForSale();
  await cardSheetInTheDark(world);
  await close();
});
