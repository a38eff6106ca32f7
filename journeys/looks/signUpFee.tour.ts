/*
 * Photographs, under `fee/`, the screens a rider passes on the way to a ride pass or to credit,
 * one payment method after another. A tour first changes the sandbox world, then signs in, then
 * alternates between waiting for a text or button and calling `look`. The wait is needed because
 * `look` knows when a screen is at rest but not whether it is the right one. World changes come
 * before the sign-in so that the app already starts with them.
 */
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import { button } from '../page.ts';
import { goodCard, typeCard } from '../paymentGate.ts';
import { handsOn, tabOf } from '../signIn.ts';
import { fixedBlue, LONG_ACCOUNT, oweFee, stepsOn } from './money.ts';
import { expect, tour } from './tour.ts';

tour.describe('harbour', () => {
  tour.use({ tenant: 'harbour' });

  tour('by card, or by a code', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton, type, closeSheet } = stepsOn(page, world);
    oweFee(world);
    await signInAs('Jonas');
    await seeButton('Apple Pay');
    await look('fee/methods');
    await press('Credit Card');
    await see('Your payment info will be stored securely');
    await look('fee/card');
    await typeCard(handsOn(page), goodCard);
    // With `keyboard` the window shrinks, and `look` reports a fault unless a text field has the
    // focus and is in sight. So this picture has to follow the typing directly.
    await look('fee/card-typing', { keyboard: true });
    await press('Next');
    await see('Basic');
    await look('fee/packages');
    await press('Buy Ride Pass');
    await see(/\*{4} 4242$/);
    // `except` drops the faults that match `fixedBlue`. Another fault on this screen still fails
    // the tour.
    await look('fee/by-card', { except: [fixedBlue] });
    // The purchase by card is left unfinished, so the same rider can go on to the promo code.
    await closeSheet();

    await press('Promo Code');
    await see('Enter your promo code');
    await look('fee/code');
    await type('Promo Code', 'FREESTART');
    await look('fee/code-typing', { keyboard: true });
    await press('Apply');
    await seeButton('Active');
    await look('fee/by-code');
  });

  tour('by Apple Pay', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton } = stepsOn(page, world);
    const noah = riderNamed(world, 'noah');
    noah.customer.signupFeeSettled = false;
    // Leaves Noah with his Apple Pay sources alone, so the card ending in 7310 is the one offered.
    noah.paymentSources = noah.paymentSources.filter(({ brand }) => brand === 'mc_applepay');
    await signInAs('Noah');
    await press('Buy Ride Pass');
    await see(/\*{4} 7310$/);
    await seeButton('Active');
    await look('fee/by-apple-pay', { except: [fixedBlue] });
    await press('Active');
    await seeButton('Fail');
    await look('fee/apple-pay-sheet');
  });

  tour('at a bank', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton } = stepsOn(page, world);
    oweFee(world);
    await signInAs('Jonas');
    await press('Sofort', 'Buy Ride Pass');
    await seeButton('Active');
    await look('fee/by-bank');
    // The bank opens in a tab of its own. Closing it without answering there leaves the app
    // waiting for the payment.
    await (await tabOf(page, () => press('Active'))).close();
    await see('Payment is being processed');
    await look('fee/waiting');
  });
});

tour.describe('summit', () => {
  tour.use({ tenant: 'summit' });
  tour('a bank may pay only for credit', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, tap, see, seeButton } = stepsOn(page, world);
    oweFee(world);
    // Has to follow `oweFee`, so that this value is the one that stands when Jonas signs in.
    riderNamed(world, 'jonas').customer.signupFeeSettled = true;
    await signInAs('Jonas');
    await press('Menu');
    await tap('Charge Payment Balance');
    await press('Sofort');
    await see('Choose amount:');
    await look('fee/credit');
    await press(/€12\.00$/);
    await seeButton('Buy Now');
    await look('fee/credit-by-bank');
  });

  tour('the packages fail to load', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton } = stepsOn(page, world);
    oweFee(world);
    // The failure is in place before the sign-in and stays until `clear` below. Without that
    // `clear`, "Try again" could meet the same failure.
    world.answers.arrange({ path: '/packages', status: 500, body: '', times: 0 });
    await signInAs('Jonas');
    await press('Sofort');
    await seeButton('Try again');
    // A count of zero also holds while a screen is still loading. It proves something here because
    // "Try again" has already appeared.
    await expect(button(page, /€/)).toHaveCount(0);
    await look('fee/failed');
    world.answers.clear();
    await press('Try again');
    await see('Choose amount:');
  });

  tour('one package', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton } = stepsOn(page, world);
    const jonas = riderNamed(world, 'jonas');
    jonas.customer.signupFeeSettled = false;
    // Replaces the whole list, so PayPal is the one source to pay with, and its long account name
    // tests the layout.
    jonas.paymentSources = [{ id: 'paypal', type: 'PAYPAL', owner: LONG_ACCOUNT }];
    await signInAs('Jonas');
    await see('Welcome to our service');
    await look('fee/one-package');
    await press('Buy Ride Pass');
    await seeButton('Active');
    await look('fee/by-paypal', { except: [fixedBlue] });
  });
});
