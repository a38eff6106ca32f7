/*
 * Takes a rider through the ways into the app, by phone, through another account, by e-mail and by
 * signing up, with pictures of empty, filled, refused and waiting forms. Waiting states are held
 * by answers that hang, and a fresh visit to the login page then leaves them behind. The last tour
 * goes through the steps of a new profile, pressing through some of them itself and letting
 * `passGates` carry it over others.
 */
import { button, pressAll } from '../page.ts';
import { handsOn, passGates, signInScreen, signUp, tabOf } from '../signIn.ts';
import { seeAlert, seeSpinner, slashes } from './account.ts';
import { expect, tour } from './tour.ts';

const typing = { keyboard: true };

tour('by phone', async ({ page, sandbox: { world }, look }) => {
  const { press, type, see, switchOn, seeButton } = handsOn(page);
  await page.goto('/login');
  await expect(signInScreen(page)).toBeVisible();
  await look('signin/first-phone');
  await press('Switch tenant');
  await expect(page.getByLabel('Tenant code')).toBeFocused();
  // In a browser, the keyboard also makes the screen behind the sheet smaller.
  await look('signin/tenant', { ...typing, except: [/^under the status bar/] });
  await page.keyboard.press('Escape');

  await press('Or connect using a social account');
  await seeButton('Sign in with Google');
  await look('signin/accounts');
  // Arranged before the press, so that the sign-in is still waiting for its answer when the
  // spinner is pictured.
  world.answers.arrange({ path: '/social-login', hang: true });
  await press('Sign in with Google');
  await type('Another e-mail address', 'kim@mail.example');
  await press('Continue');
  await seeSpinner(page);
  await look('signin/accounts-waiting');

  // Starts over from the login page, since the sign-in above never finishes.
  await page.goto('/login');
  await press('Enter your phone number');
  await expect(button(page, /\+43$/)).toBeVisible();
  await look('signin/phone-empty', typing);
  await pressAll(page, /\+43$/);
  await see('Albania');
  await look('signin/countries');
  // The search ignores case: 'south' in small letters finds South Africa. The next search, 'xyz',
  // matches no country and brings up the empty list, and 'Austria' ends on a real choice.
  await type('Type to search', 'south');
  await see('South Africa');
  await look('signin/countries-found', typing);
  await type('Type to search', 'xyz');
  await see('No country of this name');
  await look('signin/countries-none', typing);
  await type('Type to search', 'Austria');
  await pressAll(page, /^Austria/);
  await type('Your phone number', '+436605550188');
  // Both consents are given before the picture, so it shows the form as it is sent with 'Next'.
  await switchOn(/^I accept the Terms/);
  await switchOn(/^I accept the Privacy/);
  await look('signin/phone');
  await press('Next');
  await type('Enter the code sent.', '12');
  await look('signin/code', typing);
  // 60,000 ms are one minute, after which the code can be sent again. The button turning disabled
  // once more shows that the press was taken and a new wait has begun.
  world.clock.advance(60_000);
  await press('Resend Code');
  await expect(button(page, 'Resend Code')).toBeDisabled();
  await look('signin/code-resent');
});

tour('back from Zel', async ({ page, sandbox: { world }, look }) => {
  await page.goto('/login');
  await pressAll(page, 'Or connect using a social account');
  // The other service opens in a tab of its own, so the press is passed as a function and the new
  // tab comes back as `zel`. The account is chosen there, while the spinner is looked for on the
  // first page.
  const zel = await tabOf(page, () => pressAll(page, 'Sign in with Zel'));
  // Has to be arranged before the account is chosen, because that choice sends the rider back and
  // starts the exchange.
  world.answers.arrange({ path: '/user/openid-token-exchange', hang: true });
  await pressAll(zel, 'zeno@velmora.example');
  await seeSpinner(page);
  await look('signin/zel-waiting');
});

tour('to another tenant', async ({ page, look }) => {
  await page.goto('/login');
  await pressAll(page, 'Switch tenant');
  // An answer without content (204) keeps the page from reloading.
  await page.route(page.url(), (route) => route.fulfill({ status: 204 }));
  // The route above has to be in place before 'OK', as that press makes the page load again. The
  // spinner then stays where it would otherwise vanish with the old page.
  await page.getByLabel('Tenant code').fill('2102');
  await pressAll(page, 'OK');
  await seeSpinner(page);
  await look('signin/tenant-switching');
});

tour.describe('by e-mail', () => {
  tour.use({ tenant: 'meadow' });

  tour('in and up', async ({ page, sandbox: { world }, look }) => {
    const { press, type, switchOn, seeButton } = handsOn(page);
    await page.goto('/login');
    await seeButton('Log in');
    await look('signin/first-email');
    await press('Log in');
    await type('Enter your email', 'maximiliane.oberhuber-lindqvist@velmora.example');
    await look('signin/email', typing);
    await press('Next');
    // A wrong password on purpose: the form accepts it, and the refusal comes after 'Next' as an
    // alert.
    await type('Password', 'Wrong-1234');
    await look('signin/password', typing);
    await press('Next');
    await seeAlert(page);
    await look('signin/password-refused');

    await page.goto('/login');
    await press('Sign up');
    await seeButton('Next');
    await look('signin/new-email', typing);
    await type('Enter your email', 'new@velmora.example');
    await press('Next');
    // Four characters without a capital show the form with a password that is not good enough.
    // 'Abcdefg1' below has eight, with a capital and a digit, and can be sent.
    await type('Password', 'abc1');
    await look('signin/new-password', typing);
    await type('Password', 'Abcdefg1');
    await switchOn(/^I accept the Terms/);
    await switchOn(/^I accept the Privacy/);
    // The new account is never confirmed, so the form stays in its waiting state. The record shows
    // when the request is out and the picture can be taken.
    world.answers.arrange({ method: 'POST', path: '/customers', hang: true });
    await press('Next');
    await world.record.until({ method: 'POST', path: '/customers' });
    await look('signin/new-password-waiting');
  });
});

tour.describe('the steps of the profile', () => {
  tour.use({ tenant: 'nightline' });

  tour('all six', async ({ page, sandbox: { world }, look }) => {
    const { see, type } = handsOn(page);
    const rider = await signUp(page, world);
    // Emptied so that the step for the phone number is still due once the name has been given.
    rider.customer.phone = '';
    await look('steps/name', typing);
    await type('First Name', 'Maximiliane');
    await type('Last Name', 'Oberhuber-Lindqvist');
    await handsOn(page).press('Next');
    await see('Enter your phone number');
    await look('steps/phone', typing);
    // Carries the rider on to the step named last, here the one for the e-mail address, so the
    // tour need not fill in the steps between.
    await passGates(page, world, rider, 'email');
    await look('steps/email', typing);
    await passGates(page, world, rider, 'birthday');
    // Exact for the same reason as elsewhere: a plain 'Day' would also match a name like
    // 'Birthday'.
    await page.getByRole('textbox', { name: 'Day', exact: true }).focus();
    await look('steps/birthday', { ...typing, ...slashes });
    await type('Day', '17');
    await type('Month', '03');
    // Counted from the current year, so the rider is nine or ten whenever the tour runs. In 2030
    // the year typed would be 2020, and a fixed year would one day be old enough.
    await type('Year', String(new Date().getFullYear() - 10));
    await see(/^You must be at least/);
    await look('steps/birthday-too-young', slashes);
    await passGates(page, world, rider, 'country');
    await look('steps/country');
    await passGates(page, world, rider, 'address');
    await look('steps/address', typing);
  });
});
