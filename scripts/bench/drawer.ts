import type { Browser } from '@playwright/test';
import { button } from '../../journeys/page.ts';
import { signIn } from '../../journeys/signIn.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { hurryPolls } from './hurry.ts';
import { median } from './numbers.ts';
import { openContext } from './pages.ts';

const ROWS = ['Mia Lindner', 'Rides', 'Wallet', 'Packages', 'Promotions', 'Help Center'];
const ROUNDS = 3;
const POLLS = 2;
/** Of the rental, the vehicles, the docks, what is asked twice a minute, and the identity check. */
const PAUSES = [6000, 10_000, 15_000, 30_000, 60_000];
const place = { latitude: 48.2067034, longitude: 16.3701653 };

/** In the page: the time from a row's press until a frame has shown a screen with a way back. */
function pressRow(row: HTMLElement): Promise<number> {
  const hasScreen = () =>
    [...document.querySelectorAll('[aria-label="Back"], [aria-label="Close"]')].some((way) =>
      way.checkVisibility(),
    );
  if (hasScreen()) throw new Error('A screen is open already');
  return new Promise((resolve) => {
    const pressed = performance.now();
    row.click();
    const look = () => {
      if (!hasScreen()) requestAnimationFrame(look);
      // A timer that is set in a frame runs once that frame is painted.
      else setTimeout(() => resolve(performance.now() - pressed));
    };
    requestAnimationFrame(look);
  });
}

/**
 * For each row of the drawer: how soon its screen shows when it is opened for the first time, and
 * what the polls draw while it stands.
 */
export async function measureDrawer(browser: Browser, { url, world }: Sandbox) {
  // Ports fill and empty with the time of day.
  world.clock.stop();
  const context = await openContext(browser, {
    baseURL: url,
    permissions: ['geolocation'],
    geolocation: place,
  });
  await hurryPolls(context, PAUSES, 3000);
  const page = await context.newPage();
  await signIn(page, world);

  async function poll(times: number) {
    for (let count = 0; count < times; count++) {
      await world.record.until({ path: '/vehicles', after: world.record.list().at(-1)?.id });
    }
    await page.waitForTimeout(1000);
    return page.evaluate(() => window.probe.renders);
  }
  async function countIdleRenders() {
    // What came with the screen's own first steps.
    const before = await poll(1);
    return (await poll(POLLS)) - before;
  }

  const times = new Map(ROWS.map((name) => [name, [] as number[]]));
  const renders = new Map<string, number>();
  for (let round = 0; round < ROUNDS; round++) {
    // A screen's code runs when it is first opened.
    await page.reload();
    await page.evaluate(() => window.probe.firstVehicles);
    if (round === 0) renders.set('Map', await countIdleRenders());
    for (const name of ROWS) {
      await button(page, 'Menu').click();
      // Waits until the drawer stands still.
      await button(page, name).click({ trial: true });
      times.get(name)?.push(await button(page, name).evaluate(pressRow));
      if (round === 0) renders.set(name, await countIdleRenders());
      await button(page, /^(Back|Close)$/)
        .first()
        .click();
    }
  }

  await context.close();
  world.clock.resume();
  return { times: [...times].map(([name, all]) => ({ name, time: median(all) })), renders };
}
