import type { Browser } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { median } from './numbers.ts';
import { openContext } from './pages.ts';

const POLLS = 7;
const MOVED = 50;

/** In the page, before the app: its polls follow one another within seconds. */
function hurryPolls() {
  const INTERVAL = 10_000;
  const { setTimeout } = window;
  window.setTimeout = ((work: TimerHandler, delay?: number, ...rest: unknown[]) =>
    setTimeout(work, delay === INTERVAL ? 2000 : delay, ...rest)) as typeof window.setTimeout;
}

/** What a poll costs that brings nothing new, and one after which some vehicles have moved. */
export async function measurePolling(browser: Browser, { url, world }: Sandbox) {
  const context = await openContext(browser);
  await context.addInitScript(hurryPolls);
  const page = await context.newPage();
  await page.goto(url, { waitUntil: 'commit' });
  await page.evaluate(async () => {
    await window.probe.firstVehicles;
    const map = await window.probe.map;
    map.jumpTo({ zoom: 14.2 });
    await map.once('idle');
    window.probe.countMapData(map);
  });
  const devTools = await context.newCDPSession(page);
  // Counts the time in which the page's thread has really worked, however busy the machine is.
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const worked = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };

  /** Just before the next poll: what the one before has set off is over. */
  const pollIsNear = async () => {
    const after = world.record.list({ path: '/vehicles' }).at(-1)?.id;
    await world.record.until({ path: '/vehicles', after });
    await page.waitForTimeout(1500);
  };
  await pollIsNear();
  await pollIsNear();

  const quiet: number[] = [];
  const before = await page.evaluate(() => ({ ...window.probe }));
  for (let poll = 0; poll < POLLS; poll++) {
    const start = await worked();
    await pollIsNear();
    quiet.push((await worked()) - start);
  }
  const after = await page.evaluate(() => ({ ...window.probe }));

  // The developer tools, through which the browser is driven, make reading long answers dear.
  const { query } = world.record.list({ path: '/vehicles' }).at(-1) ?? {};
  const address = `/core/velmora/front/vehicles?${new URLSearchParams(query as Record<string, string>)}`;
  const reading: number[] = [];
  for (let answer = 0; answer < POLLS; answer++) {
    const start = await worked();
    await page.evaluate(async (url) => void (await (await fetch(url)).text()), address);
    reading.push((await worked()) - start);
  }

  const { vehicles } = world.use(createCity);
  const all = vehicles.near(48.2067034, 16.3701653, 3);
  const busy: number[] = [];
  for (let poll = 0; poll < POLLS; poll++) {
    for (let i = 0; i < MOVED; i++) {
      const { id, position } = all[(poll * MOVED + i * 61) % all.length] ?? {};
      const [longitude = 0, latitude = 0] = position?.coordinates ?? [];
      if (id) vehicles.place(id, [longitude + 0.0004, latitude + 0.0002]);
    }
    const start = await worked();
    await pollIsNear();
    busy.push((await worked()) - start);
  }
  await context.close();
  return {
    renders: after.renders - before.renders,
    mapData: after.mapData - before.mapData,
    quiet: median(quiet) - median(reading),
    busy: median(busy) - median(reading),
    reading: median(reading),
  };
}
