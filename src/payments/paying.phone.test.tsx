/*
 * Takes a new rider from sign-up to buying credit, with a different ending on each platform. Both
 * add a card and pay the fee first. Android then checks that Apple Pay is absent and pays through
 * bank pages, while iOS adds Apple Pay as a source and charges it. Results are read from the
 * backend's charges and recorded requests as well as from the screen, so a message alone doesn't
 * count as success.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { NativeModules, Platform } from 'react-native';
import { links } from '@/platform/links';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, passGates, signUp } from '@/testing/signIn';
import { createCharges } from '../../sandbox/payments/charges';
import { createSources } from '../../sandbox/payments/sources';
import { createTutorials } from '../../sandbox/tenants/tutorials';

// As in a real build: only iPhones have Apple Pay.
jest.mock('@/platform/kits', () => ({
  // Gives out the Apple Pay kit on iOS and nothing for any other kit or platform. `Platform` is
  // required inside because Jest lifts this call above the imports.
  loadKit: (name: string, load: () => unknown) =>
    name.endsWith('react-native-payments') && require('react-native').Platform.OS === 'ios'
      ? load()
      : undefined,
}));

/**
 * Gives each authorisation its own id, `t1`, then `t2`, so that two payments never carry the same
 * token.
 */
let transactions = 0;
/**
 * Takes the place of the native Apple Pay module: `show` authorises at once and returns the token
 * as JSON whose `paymentData` is itself a JSON string.
 */
const Payments = {
  canMakePayments: async () => true,
  show: jest.fn(async (methodData: string, _details: object) => {
    // The settings below ask for `bancontact`, so a token comes back only if the app opens a sheet
    // without that network.
    if (/PaymentNetwork(Bancontact|Dankort|Mir)/.test(methodData))
      throw new Error('Invalid network');
    const header = { transactionId: `t${++transactions}` };
    const paymentData = JSON.stringify({ version: 'EC_v1', data: 'a', signature: 'b', header });
    return JSON.stringify({ token: { paymentData } });
  }),
  complete: jest.fn(async () => {}),
};
// Has to be in place before the app is mounted and looks for the module.
Object.assign(NativeModules, { Payments });

/**
 * Reads the second argument of the latest `show`, the details with the total. Throws if no sheet
 * has been shown.
 */
const totalShown = () => Object(Payments.show.mock.lastCall?.[1]).total.amount;

/** Titles of the alerts so far; each was closed with its last button. */
const told = answerAlerts();

test('a new rider adds a card, pays the sign-up fee and buys credit, on iPhones with Apple Pay', async () => {
  const { world, close } = await startBackend({ tenant: 'harbour' });
  world.use(createTutorials).replace([]);
  world.settings.set('payment.applepay', { supportedNetworks: ['visa', 'bancontact'] });
  // Reads the charges afresh at each call, as pairs of cents and payer. The sign-up fee appears as
  // 500 with the id of the rider's first source.
  const charged = () =>
    world
      .use(createCharges)
      .list()
      .map(({ amountInCents, paidBy }) => [amountInCents, paidBy]);
  // Keeps only the purchases sent with `push` in the query; others to the same path yield an empty
  // list and drop out.
  const orders = () =>
    world.record
      .list({ path: '/packages/buy' })
      .flatMap(({ query, body }) => ('push' in query ? [body] : []));
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  await mountApp();

  const rider = await signUp(world);
  await passGates(world, rider);
  expect(charged()).toEqual([[500, rider.paymentSources[0]?.id]]);
  await hands.press('Menu');
  await hands.press('Wallet');
  await hands.see('**** 4242');
  await hands.press('Add payment method');
  await hands.seeButton('PayPal');

  // Selects both radio buttons in turn and ends on the second. The €21.00 price is what the sheet
  // shows as `21` and what the backend charges as 2100 cents.
  const choosePayment = async () => {
    await hands.press('Add funds');
    for (const name of [/^Explorer/, /^Commuter/]) await press(name, 'radio');
    await press('Add €25.00 for €21.00');
  };

  if (Platform.OS === 'android') {
    expect(screen.queryByRole('button', { name: 'Apple Pay' })).toBeNull();
    // A source made with Apple Pay can't be charged on this platform, so choosing a payment must
    // lead to the advice to switch.
    world
      .use(createSources)
      .add(rider, { type: 'CARD', brand: 'visa_applepay', last4: '9012', owner: 'A' });
    await hands.press('Back');
    await choosePayment();
    await waitFor(() => expect(told).toContain('Switch primary payment method'));

    const refusal = { path: '/packages/buy', status: 402, body: { errorCode: 'P102' } };
    // Refuses the first two orders, so only the third opens a bank page. Waiting for each count
    // keeps the next press from overtaking a running order.
    world.answers.arrange({ ...refusal, times: 2 });
    await hands.press('Sofort');
    await waitFor(() => expect(orders()).toHaveLength(1));
    await hands.press('iDEAL');
    await hands.press('ABN AMRO');
    await waitFor(() => expect(orders()).toHaveLength(2));
    await hands.press('Rabobank');
    await waitFor(() => expect(open).toHaveBeenCalled());
    // The array must have exactly these three entries, which also shows that a refused order
    // wasn't sent twice.
    expect(orders()).toMatchObject([
      { pushMethod: 'SOFORT', packageCode: 'CREDIT_25' },
      { pushMethod: 'IDEAL', packageCode: 'CREDIT_25', info: '0031' },
      { pushMethod: 'IDEAL', packageCode: 'CREDIT_25', info: '0021' },
    ]);
    return close();
  }

  // Refuses a single request: the second attempt below succeeds without a new arrangement.
  world.answers.arrange({
    path: '/payment/applepay',
    status: 402,
    body: { errorCode: 'P102', userMessage: 'No.' },
  });
  await hands.press('Apple Pay');
  await waitFor(() => expect(told.at(-1)).toBe('Error P102'));
  expect(told).not.toContain('Payment source added');

  await hands.press('Add payment method');
  await hands.press('Apple Pay');
  await waitFor(() => expect(told.at(-1)).toBe('Payment source added'));
  // Adding a source charges nothing, so the sheet shows a total of zero.
  expect(totalShown()).toEqual({ currency: 'EUR', value: '0' });
  expect(Payments.complete).toHaveBeenLastCalledWith('success');
  expect(rider.paymentSources[0]?.brand).toBe('visa_applepay');

  // The gates ask for nothing else, so the map opens.
  await waitFor(() => expect(screen.queryByText('Add funds')).toBeNull());
  await hands.press('Menu');
  await hands.press('Wallet');
  await choosePayment();
  await hands.press('Apple Pay');
  await waitFor(() => expect(charged().at(-1)).toEqual([2100, 'APPLEPAY']), { timeout: 5000 });
  expect(totalShown().value).toBe('21');
  await waitFor(() => expect(screen.queryByText('Payment Method')).toBeNull());
  await close();
});
