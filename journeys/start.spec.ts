/*
 * Walks a rider from the start page through the e-mail sign-in to the open menu, with each press
 * written out instead of left to the shared helpers, and takes the name shown there as proof of
 * the sign-in.
 */
import { expect, test } from './fixtures.ts';

test('a rider signs in after the first start and opens the menu', async ({ page, sandbox }) => {
  const [rider] = sandbox.world.sampleRiders;
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Enter your email').fill(rider?.email ?? '');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('textbox', { name: 'Password' }).fill(rider?.password ?? '');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByText(/Mia/)).toBeVisible();
});
