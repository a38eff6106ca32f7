import type { Browser } from '@playwright/test';
import { dayAhead, dayButton, LANTERN_SQUARE, openStation } from '../../journeys/booking.ts';
import { signIn } from '../../journeys/signIn.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { median } from './numbers.ts';
import { openContext } from './pages.ts';

const ROUNDS = 5;

/** In the page: the time from a day's tap until a frame has shown it as the pick-up day. */
function tapDay(day: HTMLElement): Promise<number> {
  return new Promise((resolve) => {
    const tapped = performance.now();
    day.click();
    const look = () => {
      if (!day.ariaLabel?.includes('pick-up day')) requestAnimationFrame(look);
      // A timer that is set in a frame runs once that frame is painted.
      else setTimeout(() => resolve(performance.now() - tapped));
    };
    requestAnimationFrame(look);
  });
}

/** How soon the booking calendar marks a day. The further the day, the more others its tap closes. */
export async function measureMarking(browser: Browser, { url, world }: Sandbox): Promise<number> {
  world.settings.set('booking', { properties: { maxDateRange: 60 } });
  const context = await openContext(browser, { baseURL: url });
  const page = await context.newPage();
  await signIn(page, world);
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    await openStation(page, LANTERN_SQUARE);
    const day = dayButton(page, await dayAhead(page, 11 * (round + 1)));
    await day.scrollIntoViewIfNeeded();
    // The map below is still loading its streets.
    await page.waitForTimeout(2000);
    times.push(await day.evaluate(tapDay));
  }
  await context.close();
  return median(times);
}
