/*
 * Photographs how riders add a payment source and pay for credit. The tenant decides which form
 * appears: the provider's sheet, the app's own form, a form in an iframe, or a notice before
 * leaving the app. Short-lived states such as spinners are held still by arranging an answer with
 * `hang`, which leaves the request open while `look` waits, scrolls and takes its pictures. Such
 * an answer must be arranged before the press that sends the request.
 */
import { pageAddress } from '../../sandbox/tenants/tenant.ts';
import { goodCard, typeCard } from '../paymentGate.ts';
import { handsOn } from '../signIn.ts';
import { openRoute } from './account.ts';
import { oweFee, stepsOn } from './money.ts';
import { expect, tour } from './tour.ts';

tour("the provider's sheet", async ({ page, sandbox, look }) => {
  const { signInAs, press, seeButton } = stepsOn(page, sandbox.world);
  await signInAs('Mia');
  await press('Menu', 'Wallet', 'Add payment method', 'Credit Card');
  await seeButton('Save card');
  await look('sources/card-sheet');
});

tour.describe('harbour', () => {
  tour.use({ tenant: 'harbour' });

  tour("the app's own form", async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton, seeAlert, closeAlert } = stepsOn(page, world);
    await signInAs('Mia');
    await press('Menu', 'Wallet', 'Add payment method');
    await seeButton('Apple Pay');
    await look('sources/kinds');
    await press('Credit Card');
    await see('Your payment info will be stored securely');
    await look('sources/form');
    // Pressed while the fields are still empty, to bring up the alert. The alert has to be closed
    // before the form can be filled in.
    await press('Add Credit Card');
    await seeAlert();
    await look('sources/form-incomplete');
    await closeAlert();
    await typeCard(handsOn(page), goodCard);
    await look('sources/form-typing', { keyboard: true });
    // Limited to POST, so the request that saves the card hangs while other methods on the same
    // path are answered as usual.
    world.answers.arrange({ path: '/payment/cc', method: 'POST', hang: true });
    await press('Add Credit Card');
    await see('Your new credit card is processing.');
    await look('sources/form-processing');
  });

  tour('the ways to pay for credit', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton, seeAlert, seeSpinner, type } = stepsOn(page, world);
    await signInAs('Mia');
    await press('Menu', 'Wallet', 'Add funds', 'Add €12.00 for €10.80');
    await seeButton('Apaya');
    await look('sources/choice');
    await press('iDEAL');
    await see('Rabobank');
    await look('sources/banks');
    await type('Search', 'Bank');
    await look('sources/banks-typing', { keyboard: true });
    // No bank matches this word, which gives the picture of a search without results.
    await type('Search', 'Harbour');
    await look('sources/banks-none');
    // Choosing Sofort raises a question first. The purchase is sent with "BUY", so there is still
    // time to arrange its answer below.
    await press('Back', 'Sofort');
    await seeAlert();
    await look('sources/choice-question');
    world.answers.arrange({ path: '/packages/buy', hang: true });
    await press('BUY');
    await seeSpinner();
    await look('sources/choice-paying');
  });

  tour("a bank's page inside the app", async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see } = stepsOn(page, world);
    await signInAs('Mia');
    await press('Menu', 'Wallet', 'Add funds', 'Add €12.00 for €10.80', 'Apaya', 'BUY');
    // The bank's page lives in an iframe. Locators made from `page` don't look inside frames, so
    // the button has to be found through `frameLocator`.
    const decline = page.frameLocator('iframe').getByRole('button', { name: 'Decline' });
    await expect(decline).toBeVisible();
    await look('sources/bank-page');
    await decline.click();
    await see('Package buy failed');
    await look('sources/declined');
  });

  tour("the banks' privacy policy", async ({ page, sandbox: { world }, look }) => {
    await stepsOn(page, world).signInAs('Mia');
    // Removing the placeholder leaves a path, which `new URL` completes with the origin of the
    // current page: `{origin}/a` becomes `/a` on the app's own host. This has to follow the
    // sign-in, because a page still at `about:blank` can't serve as a base and `new URL` would
    // throw.
    const uri = new URL(pageAddress(world.tenant, 'privacy').replace('{origin}', ''), page.url());
    await openRoute(page, 'IdealWebView', { uri: uri.href });
    // The frame's content loads separately from the app's screen, so its first heading is awaited
    // before the picture.
    await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
    await look('sources/bank-privacy');
  });
});

tour.describe('nightline', () => {
  tour.use({ tenant: 'nightline' });
  tour('a card in exchange for a token', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeSpinner } = stepsOn(page, world);
    oweFee(world);
    await signInAs('Jonas');
    await see('Your payment info will be stored securely');
    await look('sources/token-form');
    await typeCard(handsOn(page), goodCard);
    await look('sources/token-form-typing', { keyboard: true });
    // Arranged after the form was photographed and just before "Next", so the spinner stays for
    // the picture.
    world.answers.arrange({ path: '/payment/cc', method: 'POST', hang: true });
    await press('Next');
    await seeSpinner();
    await look('sources/token-form-waiting');
  });
});

tour.describe('meadow', () => {
  tour.use({ tenant: 'meadow' });
  tour("the provider's form inside the app", async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, seeButton, seeSpinner, closeAlert, restart } = stepsOn(page, world);
    // Kept as a function because the same way is walked three times: for the loaded form, the
    // loading one and the failed one. The `restart` in between brings the app back to where the
    // menu can be pressed.
    const open = () => press('Menu', 'Wallet', 'Replace credit card');
    await signInAs('Mia');
    await open();
    await expect(page.frameLocator('iframe').getByLabel('Card number')).toBeVisible();
    await look('sources/web-form');
    await restart();
    world.answers.arrange({ path: '/payment/cc', hang: true });
    await open();
    await seeSpinner();
    await look('sources/web-form-loading');
    await restart();
    // Replaces the hanging answer by a failure. The app reports it in an alert, and "Try again"
    // can be photographed without it once the alert is closed.
    world.answers.arrange({ path: '/payment/cc', status: 500, body: '' });
    await open();
    await closeAlert();
    await seeButton('Try again');
    await look('sources/web-form-failed');
  });
});

tour.describe('summit', () => {
  tour.use({ tenant: 'summit' });
  tour("the provider's form in the browser", async ({ page, sandbox, look }) => {
    const { signInAs, press, see } = stepsOn(page, sandbox.world);
    await signInAs('Mia');
    await press('Menu', 'Wallet', 'Add payment method', 'Credit Card');
    // The tour stops at the app's own notice. What the browser shows afterwards is not
    // photographed.
    await see('Out of app payment');
    await look('sources/leaving');
  });
});
