import type { Page } from '@playwright/test';
import { dayAhead } from '../booking.ts';
import { button, shown } from '../page.ts';
import { expect } from './tour.ts';

/** Finds the day by its number, which is the same in every language. */
export async function pressDay(page: Page, daysAhead: number) {
  const number = Number((await dayAhead(page, daysAhead)).slice(8));
  await page
    .getByRole('button', { disabled: false })
    .filter({ hasText: new RegExp(`^${number}$`), visible: true })
    .first()
    .click();
}

/** Chooses two days and keeps the times of the wheels. Ends at the choice between personal and business trips. */
export async function passCalendar(page: Page, first: number, last: number) {
  await pressDay(page, first);
  await pressDay(page, last);
  await button(page, 'Next step').click();
  await expect(shown(page, 'Personal trip')).toBeVisible();
}

export async function travelPersonally(page: Page) {
  await shown(page, 'Personal trip').click();
  await button(page, 'Next step').click();
}

export async function showList(page: Page, name: string) {
  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name }).click();
  await expect(page.getByRole('radio')).toHaveCount(0);
}

export const see = (page: Page, text: string | RegExp) =>
  expect(shown(page, text).first()).toBeVisible();

export const seeWaiting = (page: Page) =>
  expect(page.getByRole('progressbar').filter({ visible: true }).first()).toBeVisible();

export const seeAlert = (page: Page) => expect(page.getByRole('alertdialog')).toBeVisible();
