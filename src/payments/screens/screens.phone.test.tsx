import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import { getAppSettingsByKey } from '@/core/store/actions';
import { links } from '@/platform/links';
import { getCustomer } from '@/signin/store/actions';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { answerAlerts, press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { DEBTOR } from '../../../sandbox/payments/samples';
import { createSources } from '../../../sandbox/payments/sources';
import { createRentals } from '../../../sandbox/rentals/rentals';
import type { Rider } from '../../../sandbox/riders/riders';
import type { World } from '../../../sandbox/world';
import { postAsyncPayment } from '../store/actions';
import { selectIsPaymentOpen } from '../store/selectors';

jest.mock('react-native-webview', () => ({
  WebView: (props: object) =>
    require('react').createElement(require('react-native').View, { ...props, testID: 'page' }),
}));

const told = answerAlerts();

async function changeSettings(world: World, key: 'payment.methods' | 'packages', fields: object) {
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  world.settings.set(key, fields);
  await act(async () => store.dispatch(getAppSettingsByKey()));
  await waitFor(() => expect(store.getState().auth.settings[key]).toMatchObject(fields));
}

const KICK_SCOOTER = 12;

const ownCard = { routeName: 'Payment', userGroupId: undefined } as const;
const toMap = () => act(async () => NavigationService.navigate('Map'));

async function feeScreen(world: World) {
  // Here the fee can't be paid at a bank, so the page sells credit. The bank pays it, whatever the default source is.
  await act(async () => NavigationService.navigate('SignUpFee', { payment: 'BANCONTACT' }));
  await hands.see('Choose amount:');
  await press('Add €12.00');
  await hands.see('Bancontact');
  await hands.see('With your purchase you agree to the Terms and Conditions.');
  await hands.seeButton('Buy Now');
  expect(screen.queryByText('noah@mail.example')).toBeNull();
  expect(world.record.list({ path: '/packages/buy' })).toEqual([]);

  // The rider can pay the fee while the bank may still pay for credit.
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  const credit = {
    branch: 2,
    packageCode: 'CREDIT_12',
    pushMethod: 'SOFORT',
  } as const;
  await act(async () => store.dispatch(postAsyncPayment(credit)));
  await waitFor(() => expect(selectIsPaymentOpen(store.getState())).toBe(true));
  await toMap();

  // There is only one sign-up package, so there is nothing to choose.
  await act(async () => NavigationService.navigate('SignUpFee', { payment: '' }));
  await press('Buy Ride Pass');
  await hands.see(/^€/);
  await hands.see('noah@mail.example');
  await toMap();
  expect(world.record.list({ path: '/packages/buy' })).toHaveLength(1);
}

async function feeThatNoCardMayPay(world: World, rider: Rider) {
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  await changeSettings(world, 'packages', { signupFeePaymentSources: ['ASYNC'] });
  rider.customer.signupFeeSettled = false;
  await act(async () => store.dispatch(getCustomer({ forceReload: true })));
  const requirements = [
    { rentalRequirement: 'RIDE_PASS', message: '' },
    ...world.use(createRentals).requirements(rider, KICK_SCOOTER),
  ];
  await act(async () => NavigationService.navigate('Status', { requirements }));
  await press('Pay sign-up fee');
  await hands.see('Sofort');
  await press('Sofort');
  await press('Buy Ride Pass');
  await hands.seeButton('Active');
  await toMap();
}

async function hostedForm(world: World) {
  const completions = () => world.record.list({ method: 'POST', path: '/payment/cc' }).length;
  const open = async () => {
    await act(async () => NavigationService.navigate('AddCreditCard', ownCard));
    return screen.findByTestId('page');
  };
  const arrive = async (url: string) =>
    fireEvent(await screen.findByTestId('page'), 'navigationStateChange', { url });

  await changeSettings(world, 'payment.methods', { provider: 'APCOPAY', website: '' });
  const first = (await open()).props.source.html;
  await arrive('https://pay.example/form');
  await toMap();
  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  expect(store.getState().payment.getApcoPayment.response).toEqual({});

  await changeSettings(world, 'payment.methods', { website: 'summit.example' });
  world.answers.arrange({ path: '/payment/cc', method: 'GET', delay: 300 });
  expect((await open()).props.source.html).not.toBe(first);
  expect(completions()).toBe(0);
  await arrive('https://summit.example/thanks');
  await waitFor(() => expect(told.at(-1)).toBe('Error P102'));
  await arrive('https://summit.example/thanks');
  await toMap();
  await hands.seeButton('Menu');
  expect(completions()).toBe(1);
}

async function unknownProvider(world: World) {
  await changeSettings(world, 'payment.methods', { provider: 'CAME_LATER' });
  world.record.clear();
  await act(async () => NavigationService.navigate('AddCreditCard', ownCard));
  await hands.see('Add Credit Card');
  await press('Close');
  await hands.seeButton('Menu');
  expect(world.record.list({ path: '/payment/cc' })).toEqual([]);
}

async function pageInTheApp() {
  const { deepLinkUrl } = (require('@/core/config') as typeof import('@/core/config'))
    .profileConfig;
  await act(async () =>
    NavigationService.navigate('PaymentWebView', { uri: 'https://bank.example' }),
  );
  const { onShouldStartLoadWithRequest: ask } = (await screen.findByTestId('page')).props;
  expect(ask({ url: 'https://bank.example/next' })).toBe(true);
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  for (const url of ['bank-app://confirm', 'file:///card']) expect(ask({ url })).toBe(false);
  expect(open.mock.calls).toEqual([['bank-app://confirm']]);
  // Android doesn't say whether the address is the page's own or a frame's.
  const leadBack = () => expect(ask({ url: `${deepLinkUrl}buyPackage?success=true` })).toBe(false);
  await act(async () => leadBack());
  await waitFor(() => expect(told.at(-1)).toBe('Package buy successful'));
  await hands.see('Pay as you go');

  // A second message would look like a second purchase.
  const { length } = told;
  await act(async () => {
    leadBack();
    await new Promise((resolve) => setTimeout(resolve, 100));
  });
  await hands.see('Pay as you go');
  expect(told).toHaveLength(length);

  // Android loads the link that leads back as a page if the app was too busy to refuse it.
  await act(async () =>
    NavigationService.navigate('PaymentWebView', { uri: 'https://bank.example' }),
  );
  const url = `${deepLinkUrl}buyPackage?success=false`;
  fireEvent(await screen.findByTestId('page'), 'navigationStateChange', { url });
  await waitFor(() => expect(told.at(-1)).toBe('Package buy failed'));
}

test('the fee screen, the hosted form and the page inside the app', async () => {
  const { world, close } = await startBackend({ tenant: 'summit' });
  await mountApp();
  const rider = await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === DEBTOR),
  );
  world.use(createSources).makeDefault(rider, 'paypal-sample');

  await feeScreen(world);
  await feeThatNoCardMayPay(world, rider);
  await hostedForm(world);
  await unknownProvider(world);
  await pageInTheApp();
  await close();
});
