import type { Page } from '@playwright/test';
import { cityZone, dayOf, startOfDay } from '../sandbox/bookings/zones.ts';
import { type Clock, HOUR } from '../sandbox/server/clock.ts';
import type { World } from '../sandbox/world.ts';

/**
 * The coming night at that hour in the city, for backend and phone; `passTime` moves both on. Only before a page is open:
 * there the clock would stand at 1970 for a moment, and what the app stores then would be too old a moment later.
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
 * A whole round of the app's polls: whatever it still had in hand has happened by then. `page.clock.install()` comes
 * before the page is open.
 */
export async function roundOfPolls(page: Page, { record }: World) {
  for (let poll = 0; poll < 2; poll += 1) {
    const next = record.until({ path: '/bookings', after: record.list().at(-1)?.id });
    await page.clock.fastForward(6000);
    await next;
  }
}
