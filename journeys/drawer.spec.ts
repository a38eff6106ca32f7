/*
 * Follows a signed-in rider through the menu by keyboard, and then out of the account while a
 * renewal of the session is under way. The answer with the new tokens is held back until the app
 * shows 'Sign in' again; afterwards neither the storage nor the screen may know the rider.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { signIn } from './signIn.ts';

const tokenEntries = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter((key) => /token|expires/i.test(key)));

test('a rider uses the menu by keyboard; after signing out nothing of them is left', async ({
  page,
  sandbox,
}) => {
  const { record, answers } = sandbox.world;
  await signIn(page, sandbox.world);
  expect(await tokenEntries(page)).toHaveLength(4);

  // The keyboard doesn't reach the closed menu, and doesn't leave the open one.
  const menu = page.getByRole('button', { name: 'Menu' });
  const signOut = page.getByRole('button', { name: 'Sign Out' });
  await expect(signOut).toHaveCount(0);
  // Measures how far the Menu button moves when everything around it is told to scroll sideways by
  // 200 pixels; 0 means that nothing gave way.
  const shift = await menu.evaluate((button) => {
    const { x } = button.getBoundingClientRect();
    // Browsers scroll like this when something beside the screen gets the focus.
    for (let box = button.parentElement; box; box = box.parentElement) box.scrollLeft = 200;
    return button.getBoundingClientRect().x - x;
  });
  expect(shift).toBe(0);
  await menu.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'Mia Lindner' })).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Mia Lindner' })).toBeEnabled();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Mia Lindner' })).toBeFocused();
  // Going back from the first entry wraps round to the last one, Sign Out.
  await page.keyboard.press('Shift+Tab');
  await expect(signOut).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(signOut).toHaveCount(0);
  await expect(menu).toBeFocused();

  // The rider signs out while the session is being renewed, so the new tokens arrive afterwards.
  const letGo = answers.hold({ path: '/refresh-token', afterEffect: true });
  // An expiry time of 1 is long past, so the app renews the session.
  await page.evaluate(() => localStorage.setItem('secure:EXPIRES', '1'));
  const renewed = page.waitForResponse(/refresh-token/);
  await record.until({ path: '/refresh-token' });
  // Marks the newest request, so that the checks below look at what came after it.
  const before = record.list().at(-1)?.id;
  await menu.click();
  await signOut.click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  letGo();
  await renewed;
  await record.until({ path: '/vehicles', after: before });

  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByText('Mia')).toHaveCount(0);
  expect(await tokenEntries(page)).toEqual([]);
  // The logout has to be reported without a rider attached to the request.
  const events = record.list({ path: '/userevents', after: before });
  expect(events.map(({ query, rider }) => [query.type, rider])).toContainEqual([
    'APP_LOGOUT',
    null,
  ]);
  expect(record.list({ path: '/tutorials', after: before })).toHaveLength(1);
});
