/*
 * Brings the screens for invoices, packages and payment into their failed, loading and empty
 * states. The tours arrange the backend's answers or change the rider in the sandbox world, then
 * press what makes the app ask. The order matters, because an answer has to be arranged before the
 * request that should receive it.
 */
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import { follow } from '../page.ts';
import { fixedBlue, oweFee, stepsOn } from './money.ts';
import { tour } from './tour.ts';

/** Milliseconds that leave time for a picture of the loading state. */
const SLOW = 8000;

tour('invoices without rows', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, type, see, seeButton, seeSpinner, closeAlert } = stepsOn(page, world);
  await signInAs('Mia');
  await follow(page, 'promotions');
  await type('Enter the promo / referral code', 'RIDE5');
  // Without invoices, the wallet has no button for this list: only a refusal leads there.
  const body = { errorCode: 'U134', userMessage: 'Please pay your invoices first.' };
  world.answers.arrange({ method: 'POST', path: '/vouchers/redeem', status: 409, body });
  // Arranged ahead of "Apply" as well, because the refusal leads straight on to the invoices and
  // their first load has to fail.
  world.answers.arrange({ path: '/invoices', status: 500, body: '' });
  await press('Apply');
  await closeAlert();
  await seeButton('Try again');
  await look('lists/invoices-failed');
  // Sets only a delay. For these 8 seconds the spinner stays up for its picture, and then the list
  // arrives empty.
  world.answers.arrange({ path: '/invoices', delay: SLOW });
  await press('Try again');
  await seeSpinner();
  await look('lists/invoices-loading');
  await see('You have nothing to pay');
  await look('lists/invoices-empty');
});

tour('nothing to buy, nothing to pay with', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, tap, see, seeButton } = stepsOn(page, world);
  await signInAs('Mia');
  world.answers.arrange({ path: '/subscriptions', status: 200, body: [], times: 0 });
  await press('Menu', 'Wallet', 'Membership', 'Get Started');
  await see('No available packages for your current location');
  await press('Become a member');
  await seeButton('Buy');
  await look('offers/plan-buy-none', { except: [fixedBlue] });

  // The app has already loaded Mia's cards by now, so the change shows only after the full page
  // load that follows.
  riderNamed(world, 'mia').paymentSources = [];
  await page.goto('/buyRidePass');
  await tap('Day pass');
  await seeButton('Choose payment method');
  await look('offers/pass-without-source');
});

tour.describe('summit', () => {
  tour.use({ tenant: 'summit' });
  tour('a fee without packages', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton, seeSpinner } = stepsOn(page, world);
    // The debt and the failing packages both have to be in place before Jonas signs in, because
    // the fee is what he meets first.
    oweFee(world);
    world.answers.arrange({ path: '/packages', status: 500, body: '', times: 0 });
    await signInAs('Jonas');
    await press('Sofort');
    await seeButton('Try again');
    // Drops the failing answer, so that the retry meets the slow and empty list instead.
    world.answers.clear();
    world.answers.arrange({ path: '/packages', status: 200, body: [], delay: SLOW });
    await press('Try again');
    await seeSpinner();
    await look('fee/loading');
    await see('No available packages for your current location');
    await look('fee/empty');
  });
});
