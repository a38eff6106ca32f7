import { expect, type Page } from '@playwright/test';
import type { World } from '../sandbox/world.ts';

/** Signs the tenant's first sample rider in and waits for the map. */
export async function signIn(page: Page, { sampleRiders }: World) {
  const [rider] = sampleRiders;
  await page.goto('/login');
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Enter your email').fill(rider?.email ?? '');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('textbox', { name: 'Password' }).fill(rider?.password ?? '');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
}
