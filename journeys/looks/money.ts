import type { Page } from '@playwright/test';
import { createTutorials } from '../../sandbox/tenants/tutorials.ts';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import type { World } from '../../sandbox/world.ts';
import { button, pressAll } from '../page.ts';
import { handsOn, signIn } from '../signIn.ts';
import { expect } from './tour.ts';

/** The steps that the tours of payments and of the wallet have in common. */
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
    /** Taps a control by one of its texts. */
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
    /** Reloads the app, so that it loads all lists again. */
    async restart() {
      await page.goto('/');
      await expect(button(page, 'Menu')).toBeVisible();
    },
  };
}

/** Makes Jonas a rider who still has to add a card and pay the sign-up fee. */
export function oweFee(world: World) {
  const jonas = riderNamed(world, 'jonas');
  jonas.paymentSources = [];
  Object.assign(jonas.customer, {
    signupFeeSettled: false,
    paymentState: 'NONE',
    paymentSourceIsAvailable: false,
  });
}

/** Links that switch the payment method have a fixed blue, and buttons that cancel a fixed red. */
export const fixedBlue = /^faint: "(Switch|Ändern)"/;
export const fixedRed = /^faint: "(Cancel|Cancel Membership|Kündigen|Abo kündigen)"/;

export const LONG_ACCOUNT = 'maximiliane.wolkenstein-rodenegg@mail.example';
