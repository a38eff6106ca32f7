/*
 * Checks how the app starts in a browser and what can stop it: no connection, a failed tenant
 * lookup, an ended session or an outdated version. Further tests switch the tenant, change the
 * language and go back through the screens. Each test prepares the sandbox's world or the browser
 * first, then loads the page, because the app meets these conditions while starting. Results are
 * read from the screen and, where the screen can't tell, from the sandbox's record of requests.
 */
import { expect, test } from './fixtures.ts';
import { signIn } from './signIn.ts';

test('the first launch looks up the tenant, the second one remembers it', async ({
  page,
  sandbox,
}) => {
  const { record } = sandbox.world;
  const menu = page.getByRole('button', { name: 'Sign in' });
  // Without the map's files, which may load at any time.
  const firstRequests = () =>
    record.list().flatMap(({ service, path }) => (service === 'open' ? [] : `${service} ${path}`));
  await page.goto('/');
  await menu.waitFor();
  expect(firstRequests().slice(0, 4)).toEqual([
    'directory /api/tenant',
    'auth /',
    'core /',
    'core /settings',
  ]);
  // Leaving the page ends its requests.
  await page.goto('about:blank');
  // With the record emptied, its first entry belongs to the second launch. The browser's storage
  // is kept, so the app can go straight to the settings without the directory.
  record.clear();
  await page.goto('/');
  await menu.waitFor();
  expect(firstRequests()[0]).toBe('core /settings');
});

test('without a connection the app offers another try, which works once online', async ({
  page,
}) => {
  // The page itself has to load, so the app is only told that there is no connection.
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'onLine', {
      // The getter looks at `window` on every read, so the test can go online in the middle of a
      // page by deleting the property. It also makes the order of the two init scripts irrelevant.
      get: () => !('isOffline' in window),
      configurable: true,
    }),
  );
  await page.addInitScript(() => Object.assign(window, { isOffline: true }));
  await page.goto('/');
  const alert = page.getByRole('alertdialog', { name: 'Error' });
  await expect(alert).toContainText('Please enable your internet connection to use this app!');
  await alert.getByRole('button', { name: 'Retry' }).click();
  // Still offline, so the first retry has to end at the same alert.
  await expect(alert).toBeVisible();
  // The page isn't loaded again after this, as the init script would set `isOffline` once more.
  await page.evaluate(() => Reflect.deleteProperty(window, 'isOffline'));
  await alert.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

test('when the tenant can’t be looked up, the app offers another try', async ({
  page,
  sandbox,
}) => {
  sandbox.world.answers.arrange({ path: '/api/tenant', status: 503 });
  await page.goto('/');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

test('a rider whose session has ended is told so, and sees the map signed out', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox.world);
  // The app is left before the sessions are revoked, so it learns of the end at its next start and
  // not while running.
  await page.goto('about:blank');
  sandbox.world.sessions.revokeAll();
  await page.goto('/');
  await expect(page.getByRole('alertdialog')).toContainText('Your session has ended');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  // One refused refresh has to be enough; a second entry would mean that the app kept trying.
  expect(sandbox.world.record.list({ path: '/refresh-token' })).toHaveLength(1);
});

test('an outdated app asks for the update and goes no further', async ({ page, sandbox }) => {
  sandbox.world.settings.requireVersion('99.0.0');
  await page.goto('/');
  const update = page.getByRole('alertdialog').getByRole('button', { name: 'Update' });
  // Listening starts before the click, since a popup that opens earlier than the listener would be
  // missed. The promise is awaited further down.
  const store = page.waitForEvent('popup');
  await update.click();
  await expect((await store).getByRole('heading', { name: 'Update the app' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeHidden();
  // A hidden button could also mean a slow start. That no branches were requested shows that the
  // app stopped at the alert.
  expect(sandbox.world.record.list({ path: '/branches' })).toEqual([]);
});

test('a rider switches to another tenant by its code', async ({ page, sandbox }) => {
  await page.goto('/login');
  const open = page.getByRole('button', { name: 'Switch tenant' });
  const code = page.getByLabel('Tenant code');
  await open.click();
  await expect(code).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(code).toHaveCount(0);

  await open.click();
  await code.fill('9999');
  const alert = page.getByRole('alertdialog', { name: 'Invalid code' });
  await alert.getByRole('button', { name: 'OK' }).click();
  // Filling in the code is enough, no button follows. The field is still open after the refused
  // code.
  await code.fill('2102');
  await sandbox.world.record.until({ path: '/settings', tenant: 'harbour' });
});

test.describe('in German', () => {
  test.use({ locale: 'de-AT' });
  test('the sign-in is in German and in the tenant’s colours', async ({ page, sandbox }) => {
    // Without sign-in by phone, the first screen has the buttons for signing up and logging in
    // that this test looks for.
    sandbox.world.settings.set('logins', { phone: false });
    sandbox.world.settings.set('theme.colors.main', { activeButton: '#7A1FA2' });
    await page.goto('/login');
    const signUp = page.getByRole('button', { name: 'Registrieren' });
    // The browser reports computed colours in decimal: #7A1FA2 is 7A = 122, 1F = 31 and A2 = 162.
    await expect(signUp).toHaveCSS('background-color', 'rgb(122, 31, 162)');
    await expect(page.getByRole('button', { name: 'Anmelden', exact: true })).toBeVisible();
  });

  test('alerts that keep the app from starting are in German', async ({ page, sandbox }) => {
    await page.goto('/');
    await expect(page.getByRole('button', { name: 'Anmelden', exact: true })).toBeVisible();
    sandbox.world.settings.requireVersion('99.0.0');
    await page.reload();
    await expect(page.getByRole('button', { name: 'Aktualisieren' })).toBeVisible();
    // Init scripts take effect at the next load, hence the reload. The version is still outdated
    // then, so this also expects the missing connection to be reported first.
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'onLine', { get: () => false }),
    );
    await page.reload();
    await expect(page.getByRole('alertdialog', { name: 'Fehler' })).toBeVisible();
  });
});

test("the browser's Back button goes back through the screens", async ({ page, sandbox }) => {
  sandbox.world.settings.set('logins', { phone: false });
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  // Waiting for the form makes sure that the second screen has been reached before going back from
  // it.
  await expect(page.getByRole('textbox')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  expect(new URL(page.url()).pathname).toBe('/');
});
