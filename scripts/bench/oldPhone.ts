import type { Browser, BrowserContext, Page } from '@playwright/test';
import { signIn } from '../../journeys/signIn.ts';
import { createCity } from '../../sandbox/city/city.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { compare, median } from './numbers.ts';
import { openContext } from './pages.ts';
import { type Effort, END, measureEffort } from './tasks.ts';

const ROUNDS = 8;
/** Its code is compiled and kept from the third visit on, as phones have it from the start. */
const VISITS = 2;
const SLOWER = 6;
const LATENCY = 300;
const BYTES_PER_SECOND = 1_500_000 / 8;
const VEHICLE = 1001;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

interface Start extends Effort {
  time: number;
  /** Of vehicles, asked for until the first of them show. */
  lists: number;
}

async function openSlowPage(context: BrowserContext): Promise<Page> {
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: LATENCY,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND,
  });
  return page;
}

async function visit(page: Page, address: string): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  return page.evaluate(() => window.probe.firstVehicles);
}

async function warmUp(context: BrowserContext, address: string) {
  for (let count = 0; count < VISITS; count++) {
    const page = await context.newPage();
    await visit(page, address);
    await page.waitForTimeout(1000);
    await page.close();
  }
}

/** In the page: marks the moment in which a frame has shown the sheet of a vehicle with its main button. */
function markSheet(end: string): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      if (!document.querySelector('[aria-label="Reservation"]')?.checkVisibility())
        requestAnimationFrame(look);
      // A timer that is set in a frame runs once that frame is painted.
      else
        setTimeout(() => {
          performance.mark(end);
          resolve();
        });
    };
    look();
  });
}

/** What a rider waits for whose phone is six times slower than this machine, on a thin line. */
export async function measureOldPhone(
  browser: Browser,
  { url, world }: Sandbox,
  bareAddress: (query: object, zoom: number) => string,
) {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  // However busy the machine is, only the poll's first round falls into the start.
  world.settings.set('rental', { fetchVehiclesTimeIntervalMilliseconds: 120_000 });
  const lists = () => world.record.list({ path: '/vehicles' });

  async function prepare(address: string) {
    const context = await openContext(browser);
    await warmUp(context, address);
    return async (): Promise<Start> => {
      const page = await openSlowPage(context);
      const before = lists().length;
      const { result, ...effort } = await measureEffort(browser, page, async () => ({
        time: await visit(page, address),
        lists: lists().length - before,
      }));
      await page.close();
      return { ...result, ...effort };
    };
  }

  const openApp = await prepare(url);
  const openBare = await prepare(bareAddress(lists().at(-1)?.query ?? {}, 16));
  const starts: Record<'app' | 'bare', Start>[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    starts.push({ app: await openApp(), bare: await openBare() });
  }

  const own = await openContext(browser, {
    baseURL: url,
    permissions: ['geolocation'],
    geolocation: place,
  });
  const entrance = await own.newPage();
  await signIn(entrance, world);
  await entrance.close();
  await warmUp(own, url);
  vehicles.place(VEHICLE, [place.longitude, place.latitude]);
  const taps: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const page = await openSlowPage(own);
    await visit(page, url);
    await page.evaluate(async () => (await window.probe.map).once('idle'));
    // Most riders look before they tap; the app has drawn a sheet out of sight by then.
    await page.waitForTimeout(3000);
    const { work } = await measureEffort(browser, page, async () => {
      const sheet = page.evaluate(markSheet, END);
      await page.mouse.click(195, 392);
      await sheet;
    });
    taps.push(work);
    await page.close();
  }
  await own.close();

  const figure = (name: keyof Start) =>
    compare(starts.map(({ app, bare }) => ({ app: app[name], bare: bare[name] })));
  return {
    time: figure('time'),
    work: figure('work'),
    longestTask: figure('longestTask'),
    tap: { app: median(taps), bare: figure('work').bare },
    lists: Math.max(...starts.map(({ app }) => app.lists)),
  };
}
