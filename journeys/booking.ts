/*
 * Holds the steps that the tests of bookings share: finding stations, days, time wheels and
 * vehicle cards on the screen, and reading a rider's bookings from the sandbox. Days travel
 * between these helpers as "YYYY-MM-DD" and times as "HH:MM". The usual path is to open a station,
 * choose the window and then select a card.
 */
import { expect, type Page } from '@playwright/test';
import { createBookings } from '../sandbox/bookings/bookings.ts';
import { stationOf } from '../sandbox/bookings/stations.ts';
import type { Rider } from '../sandbox/riders/riders.ts';
import type { World } from '../sandbox/world.ts';
import { button } from './page.ts';

export const LANTERN_SQUARE = 21;

export function placeOf(stationId: number) {
  // The station's position lists the longitude first; the names keep the two from being swapped.
  const [longitude, latitude] = stationOf(stationId).position.coordinates;
  return { longitude, latitude };
}

/** The day `count` days after today on the page's clock, as "YYYY-MM-DD". */
export const dayAhead = (page: Page, count: number) =>
  page.evaluate((count) => {
    const day = new Date();
    // Runs over the end of a month by itself: day 31 plus 2 is the 2nd of the next month.
    day.setDate(day.getDate() + count);
    // Swedish dates have the form wanted here. `toISOString` would give the day in UTC, which
    // shortly after midnight in Berlin is still the day before.
    return day.toLocaleDateString('sv');
  }, count);

export function dayButton(page: Page, day: string) {
  // Noon in UTC, also written in UTC, so the time zone of the test's process can't shift the day.
  const name = new Date(`${day}T12:00Z`).toLocaleDateString('en-GB', {
    timeZone: 'UTC',
    day: 'numeric',
    month: 'long',
    year: 'numeric',
  });
  // The space before the name matters: without it, "4 May 2030" would also fit the button of 14
  // May 2030.
  return page.getByRole('button', { name: new RegExp(` ${name}`) });
}

export const wheel = (page: Page, name: 'Pick-up time' | 'Return time') =>
  page.getByRole('listbox', { name });

export async function turn(page: Page, name: 'Pick-up time' | 'Return time', time: string) {
  await wheel(page, name).getByRole('option', { name: time }).click();
  // Waits until the wheel has taken the time, so that the next step doesn't go on with the old
  // one.
  await expect(wheel(page, name).getByRole('option', { selected: true })).toHaveText(time);
}

/** Chooses these days and times for a personal trip. Starts at the calendar, ends at the list of vehicles. */
export async function chooseWindow(page: Page, start: [string, string], end: [string, string]) {
  await dayButton(page, start[0]).click();
  await dayButton(page, end[0]).click();
  await turn(page, 'Pick-up time', start[1]);
  await turn(page, 'Return time', end[1]);
  await button(page, 'Next step').click();
  await page.getByRole('radio', { name: /Personal trip/ }).click();
  await button(page, 'Next step').click();
}

export const card = (page: Page, name: string) => page.getByRole('group', { name });

export const openStation = (page: Page, id: number) => page.goto(`/map?bookingBranchId=${id}`);

export async function showStations(page: Page) {
  await button(page, 'Book at a station').click();
  await button(page, 'Get Started').click();
}

export function bookingsOf(world: World, rider: Rider) {
  return world.use(createBookings).of(rider, ['APPROVED']);
}
