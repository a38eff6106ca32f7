import type { Page } from '@playwright/test';
import { cityZone, dayOf, startOfDay } from '../sandbox/bookings/zones.ts';
import { type Clock, HOUR } from '../sandbox/server/clock.ts';
import type { World } from '../sandbox/world.ts';

/**
 * Sets the clocks of backend and page to this hour of the coming night in the city. `passTime` moves both on. Call it
 * before a page is open: an open page would have the year 1970 for a moment, and data stored then would be outdated.
 */
export async function goToNight(page: Page, clock: Clock, hour: number) {
  const night = startOfDay(cityZone, dayOf(cityZone, clock.now()) + 1);
  clock.advance(night + hour * HOUR - clock.now());
  await page.clock.install({ time: clock.now() });
}

export async function passTime(page: Page, clock: Clock, milliseconds: number) {
  clock.advance(milliseconds);
  await page.clock.fastForward(milliseconds);
}

/**
 * Waits for a whole round of the app's polls, so that everything under way before has happened. Needs
 * `page.clock.install()` before the page is open.
 */
export async function roundOfPolls(page: Page, { record }: World) {
  for (let poll = 0; poll < 2; poll += 1) {
    const next = record.until({ path: '/bookings', after: record.list().at(-1)?.id });
    await page.clock.fastForward(6000);
    await next;
  }
}
