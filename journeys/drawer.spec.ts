import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { signIn } from './signIn.ts';

const tokenEntries = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter((key) => /token|expires/i.test(key)));

test('the menu by keyboard; signing out forgets the rider, a late answer included, and starts anew once', async ({
  page,
  sandbox,
}) => {
  const { record, answers } = sandbox.world;
  await signIn(page, sandbox.world);
  expect(await tokenEntries(page)).toHaveLength(4);

  // Closed, the menu is out of reach; open, it keeps the keys to itself.
  const menu = page.getByRole('button', { name: 'Menu' });
  const signOut = page.getByRole('button', { name: 'Sign Out' });
  await expect(signOut).toHaveCount(0);
  const shift = await menu.evaluate((button) => {
    const { x } = button.getBoundingClientRect();
    // As a focus does that goes to something beside the screen.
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
  await page.keyboard.press('Shift+Tab');
  await expect(signOut).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(signOut).toHaveCount(0);
  await expect(menu).toBeFocused();

  // The session is being renewed while the rider signs out: its new tokens arrive afterwards.
  answers.arrange({ path: '/refresh-token', delay: 1500, afterEffect: true });
  await page.evaluate(() => localStorage.setItem('secure:EXPIRES', '1'));
  const renewed = page.waitForResponse(/refresh-token/);
  await record.until({ path: '/refresh-token' });
  const before = record.list().at(-1)?.id;
  await menu.click();
  await signOut.click();
  await renewed;
  await record.until({ path: '/vehicles', after: before });

  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await expect(page.getByText('Mia')).toHaveCount(0);
  expect(await tokenEntries(page)).toEqual([]);
  const events = record.list({ path: '/userevents', after: before });
  expect(events.map(({ query, rider }) => [query.type, rider])).toContainEqual([
    'APP_LOGOUT',
    null,
  ]);
  expect(record.list({ path: '/tutorials', after: before })).toHaveLength(1);
});
