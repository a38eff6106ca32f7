/*
 * Drives the e-mail sign-in, the password reset and the sign-up through the browser, and checks
 * the outcome on the screen as well as in the backend's memory. The tests share `sandbox.world`
 * with that backend: `answers` delays or spoils a reply, and `record` tells afterwards what the
 * app has sent. So the order counts: arrange a reply first, then press the button that asks for
 * it. Where a check is about one launch alone, the record is cleared before the reload.
 */
import type { Page } from '@playwright/test';
import { openEmailForm, typeCredentials } from './entrance.ts';
import { expect, test } from './fixtures.ts';
import { handsOn, passGates } from './signIn.ts';

const nextOf = (page: Page) => page.getByRole('button', { name: 'Next' });

test('a rider corrects a wrong password, and stays signed in after a restart', async ({
  page,
  sandbox,
}) => {
  const { answers, record, sampleRiders } = sandbox.world;
  const { email = '', password = '' } = sampleRiders[0] ?? {};
  const menu = page.getByRole('button', { name: 'Menu' });
  const next = nextOf(page);

  await page.goto('/login');
  await openEmailForm(handsOn(page), sandbox.world);
  const address = page.getByLabel('Enter your email');
  await expect(address).toBeFocused();
  await address.fill(email.replace(/\..*/, ''));
  await expect(next).toBeDisabled();
  await address.fill(email);
  await expect(next).toBeEnabled();
  await address.press('Enter');

  const secret = page.getByRole('textbox', { name: 'Password' });
  await expect(secret).toBeFocused();
  await secret.fill('Wrong-1234');
  await secret.press('Enter');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('This e-mail address and password do not match.');
  await alert.getByRole('button', { name: 'OK' }).click();
  // The refused password stays in the field, so that the rider can correct it.
  await expect(secret).toHaveValue('Wrong-1234');

  await secret.fill(password);
  // Has to be in place before the click. The answer then stays out until `letGo` is called, and
  // the menu is used in the meantime.
  const letGo = answers.hold({ path: '/customers', method: 'GET' });
  await next.click();
  // Nothing lies over the map, even if the rider's record takes its time.
  await menu.click({ force: true });
  // The forced click skips Playwright's check for elements lying above the button, so only this
  // line proves that the menu has received it.
  await expect(page.getByRole('button', { name: 'Sign Out' })).toBeVisible();
  letGo();
  // `list` looks once and doesn't wait, so the test first waits for this request. The exact list
  // then shows that the refused password has left no login event.
  await record.until({ path: '/packages' });
  const events = record.list({ path: '/userevents' }).map(({ query }) => query.type);
  expect(events).toEqual(['APP_LOGIN']);

  await page.reload();
  await expect(menu).toBeVisible();
  // A token that is still valid survives the reload without being renewed.
  expect(record.list({ path: '/refresh-token' })).toEqual([]);

  // At the next launch the token has expired for all first requests, and can't be renewed at once.
  await page.addInitScript(() => localStorage.setItem('secure:EXPIRES', '1'));
  // Forgets the earlier page loads, so that the renewals counted below belong to the next launch
  // alone.
  record.clear();
  const body = { userMessage: 'We are back at 10:00.' };
  answers.arrange({ path: '/refresh-token', status: 503, body });
  await page.reload();
  await expect(alert).toContainText(body.userMessage);
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect(menu).toBeVisible();
  const { rider } = await record.until({ path: '/balances' });
  expect(rider).toBe(sampleRiders[0]?.id);
  // The first renewal gets the 503, the second follows after OK: two in all. If the first requests
  // each renewed the token for themselves, there would be more.
  expect(record.list({ path: '/refresh-token' })).toHaveLength(2);
});

test('a slow sign-in that a rider gave up doesn’t replace the next one', async ({
  page,
  sandbox,
}) => {
  const { answers, record, sampleRiders } = sandbox.world;
  const [first, second] = sampleRiders;
  const hands = handsOn(page);
  await page.goto('/login');
  await openEmailForm(hands, sandbox.world);
  await typeCredentials(hands, first);
  const letGo = answers.hold({ path: '/sign-in-email', afterEffect: true });
  // Starts waiting before the press, since a request sent at once could otherwise be missed.
  // `slow` is kept to learn later when its answer is in.
  const [slow] = await Promise.all([page.waitForRequest(/sign-in-email$/), hands.press('Next')]);
  await hands.press('Close');
  await hands.press('Sign in with Email');
  await typeCredentials(hands, second);
  await hands.press('Next');
  // The second rider reaches the map while the first sign-in is still unanswered.
  await hands.seeButton('Menu');

  letGo();
  // The late answer has to be in before the reload. The app then starts from what it has stored,
  // and its request for `/customers` shows whose sign-in that is.
  await slow.response();
  record.clear();
  await page.reload();
  expect((await record.until({ path: '/customers' })).rider).toBe(second?.id);
});

test('a rider who forgot the password gets a new one by e-mail', async ({ page, sandbox }) => {
  const email = sandbox.world.sampleRiders[0]?.email ?? '';
  await page.goto('/login');
  await openEmailForm(handsOn(page), sandbox.world);
  await page.getByLabel('Enter your email').fill(email);
  await nextOf(page).click();
  await page.getByRole('button', { name: 'Forgot Password?' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Check your email');
  expect(sandbox.world.outbox.last(email)?.text).toContain('new password');
});

test('a rider creates an account only once, even when the sign-in after it fails', async ({
  page,
  sandbox,
}) => {
  const { record, answers, riders, settings } = sandbox.world;
  // Without the phone login, 'Sign up' leads straight to the field for the e-mail address.
  settings.set('logins', { phone: false });
  const next = nextOf(page);
  await page.goto('/login');
  await page.getByRole('button', { name: 'Sign up' }).click();
  await page.getByLabel('Enter your email').fill('new.rider@velmora.example');
  await next.click();

  const secret = page.getByRole('textbox', { name: 'Password' });
  await secret.fill('abcdefg1');
  for (const name of ['I accept the Terms & Conditions', 'I accept the Privacy Policy']) {
    await page.getByRole('switch', { name }).click();
  }
  // Both consents are given by now, so only the password can hold the button back: 'abcdefg1' has
  // no capital letter, 'Abcdefg1' has one.
  await expect(next).toBeDisabled();
  await secret.fill('Abcdefg1');
  await expect(next).toBeEnabled();
  // A tap that just misses the switch.
  await page
    .getByTestId('switch-area')
    .filter({ has: page.getByRole('switch', { name: 'Free minutes and offers' }) })
    .click({ position: { x: 4, y: 4 } });
  const news = page.getByRole('switch', { name: 'News from the city' });
  await news.click();

  // Back to the e-mail address and forward again: all entries are kept.
  await page.getByRole('button', { name: 'Back' }).click();
  await next.click();
  await expect(page.getByRole('switch', { name: 'Free minutes and offers' })).toBeChecked();
  // Takes the news back. Had the entry been lost on the way, this press would switch it on
  // instead, and the options checked at the end would hold more than the offers.
  await news.click();

  answers.arrange({ path: '/sign-in-email', garbled: true });
  await next.click();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Oops, something went wrong!');
  await alert.getByRole('button', { name: 'OK' }).click();
  // The account exists by now, so this second press may only sign in. A second sign-up would show
  // in the count below.
  await next.click();
  const rider = riders.findByEmail('new.rider@velmora.example');
  // If there is no such rider, the gates are skipped, and the last check fails on `undefined`.
  if (rider) await passGates(page, sandbox.world, rider);

  const signUps = record.list({ method: 'POST', path: '/customers' });
  expect(signUps).toHaveLength(1);
  // The sandbox refuses sign-ups with a wrong signature.
  expect(Object.keys(signUps[0]?.query ?? {})).toEqual(['timestamp', 'signature']);
  expect(rider?.customer.newsletterOptions).toEqual({ offers: true });
});
