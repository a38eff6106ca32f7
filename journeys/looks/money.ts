import type { Page } from '@playwright/test';
import { createTutorials } from '../../sandbox/tenants/tutorials.ts';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import type { World } from '../../sandbox/world.ts';
import { button, pressAll } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { expect } from './tour.ts';

/** What the tours of paying and of the wallet do again and again. */
export function stepsOn(page: Page, world: World) {
  const { see, seeButton, type } = handsOn(page);
  const press = (...names: (string | RegExp)[]) => pressAll(page, ...names);
  const alert = page.getByRole('alertdialog');
  world.use(createTutorials).replace([]);
  return {
    press,
    see,
    seeButton,
    type,
    /** The control that has these words among others. */
    tap: (words: string) =>
      page.getByText(words, { exact: true }).filter({ visible: true }).last().click(),
    signInAs: (name: string) =>
      signIn(
        page,
        world,
        world.sampleRiders.find((rider) => rider.name.startsWith(name)),
      ),
    seeSpinner: () =>
      expect(page.getByRole('progressbar').filter({ visible: true }).last()).toBeVisible(),
    seeAlert: () => expect(alert).toBeVisible(),
    async closeAlert() {
      await alert.getByRole('button').last().click();
      await expect(alert).toBeHidden();
    },
    async closeSheet() {
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toBeHidden();
    },
    /** Anew, so that nothing is held from before. */
    async restart() {
      await page.goto('/');
      await expect(button(page, 'Menu')).toBeVisible();
    },
  };
}

/** Jonas, before he has paid for anything. */
export function oweFee(world: World) {
  const jonas = riderNamed(world, 'jonas');
  jonas.paymentSources = [];
  Object.assign(jonas.customer, {
    signupFeeSettled: false,
    paymentState: 'NONE',
    paymentSourceIsAvailable: false,
  });
}

/** A sheet's link to another source has a fixed blue, and its button that cancels a fixed red. */
export const fixedBlue = /^faint: "(Switch|Ändern)"/;
export const fixedRed = /^faint: "(Cancel|Cancel Membership|Kündigen|Abo kündigen)"/;

export const LONG_ACCOUNT = 'maximiliane.wolkenstein-rodenegg@mail.example';
