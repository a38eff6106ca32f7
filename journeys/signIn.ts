import { expect, type Page } from '@playwright/test';
import type { Rider } from '../sandbox/riders/riders.ts';
import type { SampleRider } from '../sandbox/riders/sampleRiders.ts';
import type { World } from '../sandbox/world.ts';
import { passOwedGates, signInByEmail, signUpAnew } from './entrance.ts';
import type { Hands } from './gates.ts';
import { button, framedPage, shown } from './page.ts';

/** The tab that the app opens upon `press`. */
export async function tabOf(page: Page, press: () => Promise<void>) {
  const [tab] = await Promise.all([page.context().waitForEvent('page'), press()]);
  return tab;
}

export function handsOn(page: Page): Hands {
  return {
    on: 'browser',
    press: (name) => button(page, name).click(),
    type: (name, text) => page.getByRole('textbox', { name, exact: true }).fill(text),
    switchOn: (name) => page.getByRole('switch', { name }).click(),
    see: (text) => expect(shown(page, text).first()).toBeVisible(),
    seeButton: (name) => expect(button(page, name)).toBeVisible(),
    async closeMenu() {
      await expect(button(page, 'Sign Out')).toBeVisible();
      await page.keyboard.press('Escape');
    },
    until: (holds) => expect.poll(holds).toBe(true),
    async confirmPage(where, fields = {}) {
      const outside = where === 'frame' ? await framedPage(page) : await tabOf(page, where);
      for (const [label, text] of Object.entries(fields))
        await outside.getByLabel(label).fill(text);
      await outside.getByRole('button', { name: 'Confirm' }).click();
    },
  };
}

/** A text on the first sign-in screen, the same in all tenants. */
export const signInScreen = (page: Page) => page.getByText(/^Sign up or login with your/);

/** Signs a sample rider in, the first unless told. Ends at their first gate, else on the map. */
export async function signIn(page: Page, world: World, rider?: SampleRider) {
  await page.goto('/login');
  return signInByEmail(handsOn(page), world, rider);
}

/** Makes a new account in the tenant's way. Ends at its first gate, else on the map. */
export async function signUp(page: Page, world: World) {
  await page.goto('/login');
  return signUpAnew(handsOn(page), world);
}

/** Passes all gates up to the map, or up to the gate named `before`. */
export const passGates = (page: Page, world: World, rider: Rider, before?: string) =>
  passOwedGates(handsOn(page), world, rider, before);
