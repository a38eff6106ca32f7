/*
 * Leads one new rider through a series of payment refusals within a single app session and checks
 * that a way on remains after them. The steps are plain functions that share the mounted screen,
 * the store, the alert titles in `told` and the calls of `open`. Each step starts on the page
 * where the one before it stopped, so they can't be reordered or run alone. The backend's answers
 * and settings are changed through `world`, and the bank's reply is played by calling the app's
 * own link listener.
 */
import { initPaymentSheet, presentPaymentSheet } from '@stripe/stripe-react-native';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { store } from '@/core/store/access';
import { getAppSettingsByKey } from '@/core/store/actions';
import { links } from '@/platform/links';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, passGates, signUp } from '@/testing/signIn';
import { getPackagesSuccess } from '@/wallet/store/actions';
import { goodCard, typeCard } from '../../journeys/paymentGate';
import { createTutorials } from '../../sandbox/tenants/tutorials';
import type { World } from '../../sandbox/world';

const told = answerAlerts();
/**
 * No browser opens, but the app sees a page that was opened successfully.
 */
const open = jest.spyOn(links, 'open').mockResolvedValue();

/**
 * Looks only at the latest title, so an equal title from an earlier step would pass at once. Empty
 * `told` first where that can happen.
 */
const hear = (title: string) => waitFor(() => expect(told.at(-1)).toBe(title));
/**
 * Without a replacement the real `subscribe` still runs; the spy only records the listener that
 * the app hands over.
 */
const subscribe = jest.spyOn(links, 'subscribe');
/**
 * Calls the most recently registered listener with a full deep link, as the system would when the
 * bank's page leads back. It runs inside `act` because the link changes the store and the screen.
 */
const comeBackBy = (path: string) =>
  act(async () =>
    subscribe.mock.lastCall?.[0](require('@/core/config').profileConfig.deepLinkUrl + path),
  );

const ownCard = { routeName: 'Payment', userGroupId: undefined } as const;
const PROCESSING = 'Your new credit card is processing.';
const WAIT = /Please wait for 10 minutes /;

/**
 * The card is refused by the backend itself, before any bank page. Holding the answer keeps the
 * request pending long enough to see the notice; afterwards the owner's name must still be in the
 * form.
 */
async function declinedCard(world: World) {
  await hands.press('Credit Card');
  await typeCard(hands, { ...goodCard, number: '4000 0000 0000 0002' });
  // Must come before "Next", or the request could be answered before the notice is looked for.
  const letGo = world.answers.hold({ path: '/payment/cc', method: 'POST' });
  await hands.press('Next');
  await hands.see(PROCESSING);
  await hands.seeButton('Back to map');
  letGo();
  await hear('Error P102');
  expect(screen.queryByText(PROCESSING)).toBeNull();
  expect(screen.getByDisplayValue(goodCard.owner)).toBeVisible();
}

/**
 * Here the backend accepts the card but the bank's check fails. Only the number is typed again,
 * since the other entries survived the refusal before.
 */
async function declinedCheck() {
  // Earlier calls would otherwise satisfy the wait for the bank's page below.
  open.mockClear();
  await hands.type('Credit card number', '4000 0000 0000 3220');
  await hands.press('Next');
  await waitFor(() => expect(open).toHaveBeenCalled());
  told.length = 0;
  await comeBackBy('addPayment?success=false');
  await hear('Payment source could not be added');
}

/**
 * "Active" is the state in which the slider or button of the dialog can be used; pressing it
 * confirms the purchase.
 */
async function payFee() {
  await hands.press('Buy Ride Pass');
  await hands.press('Active');
  await hands.see('Payment is being processed');
}

/**
 * Starts a transfer, leaves it open, fails with a card, and returns to find the wait for the
 * transfer still in force. A second purchase opens the bank's page again, and only the link with
 * `success=false` ends the wait.
 */
async function declinedTransfer() {
  // The rider only closes the bank's page, so the bank may still pay. A declined card doesn't change that.
  await hands.press('Sofort');
  await payFee();
  await hands.press('Pay another way');
  await hands.press('Credit Card');
  await typeCard(hands, goodCard);
  await declinedCheck();
  await hands.press('Pay another way');
  await hands.press('Sofort');
  expect(await screen.findByText(WAIT)).toBeVisible();
  // Sets the count back to zero, so that the check for one call covers this purchase alone.
  open.mockClear();
  await hands.press('Buy Ride Pass');
  await hands.press('Active');
  await hands.see('Payment is being processed');
  expect(open).toHaveBeenCalledTimes(1);

  await comeBackBy('buyPackage?success=false');
  await hear('Package buy failed');
  await hands.press('Close');
  await press(/: Wallet$/);
  await hands.press('Sofort');
  await hands.seeButton('Buy Ride Pass');
  expect(screen.queryByText(WAIT)).toBeNull();
}

/**
 * With an empty package list, no button may offer a purchase that can't be made.
 */
async function nothingForSale() {
  await act(async () => store.dispatch(getPackagesSuccess([])));
  expect(screen.queryByRole('button', { name: /^(Add|Buy) / })).toBeNull();
}

/**
 * Switches the tenant to the provider's own payment sheet and to dark colours, then makes the
 * sheet's set-up fail. The failure must be told and the spinner must go away.
 */
async function cardSheetInTheDark(world: World) {
  world.settings.set('payment.methods', { provider: 'STRIPE' });
  world.settings.set('theme', { darkMode: true });
  world.settings.set('theme.colors.main.dark', { primary: '#0af' });
  await act(async () => store.dispatch(getAppSettingsByKey()));
  // The sheet takes its colours when it is prepared, so the new theme has to be in place first.
  await waitFor(() => expect(Colors.colors.PRIMARY).toBe('#0af'));

  await act(async () => NavigationService.navigate('Invoices'));
  expect(await screen.findByText('Unpaid invoices')).toHaveStyle({ color: Colors.colors.WHITE });

  const prepare = jest.mocked(initPaymentSheet);
  // Fails once only; later calls get the mock's usual answer. The primary colour must arrive with
  // each digit doubled: `#0af` becomes `#00aaff`.
  prepare.mockResolvedValueOnce({ error: { code: 'Failed', message: 'No.' } } as never);
  await act(async () => NavigationService.navigate('AddCreditCard', ownCard));
  await hear('Failed');
  // Both phones refuse a colour of three digits.
  expect(prepare.mock.lastCall?.[0].appearance?.colors).toMatchObject({ primary: '#00aaff' });
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
}

/**
 * A source is obligatory, yet the rider cancels the sheet. It must not open again by itself, and
 * the wallet must stay within reach.
 */
async function demandedSource(world: World) {
  await demandSource(world, { obligatory: true });
  const present = jest.mocked(presentPaymentSheet);
  // Answers every call, not just the first, so a sheet that reopened would be counted instead of
  // hanging.
  present.mockResolvedValue({ error: { code: 'Canceled', message: 'No.' } } as never);
  await act(async () => NavigationService.navigate('Map'));
  await press(/: Wallet$/);
  await hear('Canceled');
  // Long enough for the gates to open the sheet again.
  await act(() => new Promise((resolve) => setTimeout(resolve, 1500)));
  expect(present).toHaveBeenCalledTimes(1);
  await screen.findByRole('button', { name: /: Wallet$/ });
  await demandSource(world, { obligatory: false });
}

/**
 * Waits until the store holds the new methods, because the dispatch only starts the loading of the
 * settings.
 */
async function demandSource(world: World, methods: object) {
  world.settings.set('payment.methods', methods);
  await act(async () => store.dispatch(getAppSettingsByKey()));
  await waitFor(() => expect(selectPayment(store.getState())).toMatchObject(methods));
}

/**
 * Two letters leave "Apply" disabled, the first full code is refused, and the second lets the
 * rider through to the map without a fee.
 */
async function codeInPlaceOfTheFee() {
  await press(/: Wallet$/);
  await hands.press('Sofort');
  await hands.press('Promo Code');
  await hands.type('Promo Code', 'FR');
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();
  await hands.type('Promo Code', 'FREESTOP');
  await hands.press('Apply');
  await hands.press('Active');
  await waitFor(() => expect(told.at(-1)).toMatch(/^Error W/));

  const backdrop = screen.getByTestId('sheet-backdrop', { includeHiddenElements: true });
  // The backdrop can't be pressed while it is disabled, so closing the sheet has to wait for it.
  await waitFor(() => expect(backdrop).toBeEnabled());
  await userEvent.press(backdrop);
  await hands.type('Promo Code', 'FREESTART');
  await hands.press('Apply');
  await hands.press('Active');
  await hear('Success');
  await hands.seeButton('Menu');
  expect(screen.queryByRole('button', { name: /: Wallet$/ })).toBeNull();
}

test('a new rider can go on after every refusal, without a back key', async () => {
  const { world, close } = await startBackend({ tenant: 'harbour' });
  // An empty list keeps tutorials from standing between sign-up and payment.
  world.use(createTutorials).replace([]);
  await mountApp();
  await passGates(world, await signUp(world), 'payment');

  await declinedCard(world);
  await declinedCheck();
  await declinedTransfer();
  await nothingForSale();
  await cardSheetInTheDark(world);
  await demandedSource(world);
  await codeInPlaceOfTheFee();
  await close();
});
