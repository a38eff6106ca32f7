import type { Browser } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { hurryPolls } from './hurry.ts';
import { type Comparison, median } from './numbers.ts';
import { openContext } from './pages.ts';

const POLLS = 9;
const MOVED = 50;

/** What a poll costs that brings nothing new, and one after which some vehicles have moved. */
export async function measurePolling(browser: Browser, { url, world }: Sandbox) {
  const context = await openContext(browser);
  await hurryPolls(context, [10_000], 2000);
  const page = await context.newPage();
  await page.goto(url, { waitUntil: 'commit' });
  await page.evaluate(async () => {
    await window.probe.firstVehicles;
    const map = await window.probe.map;
    map.jumpTo({ zoom: 14.2 });
    await map.once('idle');
    window.probe.countMapData(map);
  });
  const count = () =>
    page.evaluate(() => ({ renders: window.probe.renders, mapData: window.probe.mapData }));

  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  /** Milliseconds in which the page's thread has worked so far, however busy the machine is. */
  const worked = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  async function measure(work: (round: number) => Promise<void>) {
    const times: number[] = [];
    const parsings: number[] = [];
    for (let round = 0; round < POLLS; round++) {
      const start = await worked();
      await work(round);
      const end = await worked();
      times.push(end - start);
      // What no app can spare, timed in the same moment: turning the answer into records.
      await page.evaluate('void JSON.parse(window.answer)');
      parsings.push((await worked()) - end);
    }
    return { app: median(times), bare: median(parsings) };
  }

  const lastPoll = () => world.record.list({ path: '/vehicles' }).at(-1);
  /** One poll, until all is over that it sets off. */
  async function poll() {
    await world.record.until({ path: '/vehicles', after: lastPoll()?.id });
    await page.waitForTimeout(1500);
  }
  const { vehicles } = world.use(createCity);
  const all = vehicles.near(48.2067034, 16.3701653, 2);
  async function pollMoved(round: number) {
    for (let i = 0; i < MOVED; i++) {
      const { id = 0, position } = all[(round * MOVED + i * 61) % all.length] ?? {};
      const [longitude = 0, latitude = 0] = vehicles.find(id)?.position.coordinates ?? [];
      if (position) vehicles.place(id, [longitude + 0.0002, latitude + 0.0001]);
    }
    await poll();
  }

  // What came with the map's own first steps.
  await poll();
  await poll();
  const query = new URLSearchParams(lastPoll()?.query as Record<string, string>);
  const address = `${url}/core/velmora/front/vehicles?${query}`;
  const text = await (await fetch(address)).text();
  await page.evaluate((answer) => void Object.assign(window, { answer }), text);

  const before = await count();
  const quiet = await measure(poll);
  const after = await count();

  // The tools that drive the browser make reading long answers dear: that part is left out.
  const reading = await measure(() =>
    page.evaluate(async (from) => void (await (await fetch(from)).text()), address),
  );

  const moved = await measure(pollMoved);
  const drawn = (await count()).mapData - after.mapData;
  if (drawn < POLLS) throw new Error('Vehicles moved, but the map did not hear of it');
  await page.evaluate(() => {
    window.probe.isMapFrozen = true;
  });
  const movedUnseen = await measure(pollMoved);

  await context.close();
  const own = ({ app, bare }: Comparison) => ({ app: app - reading.app, bare });
  return {
    renders: after.renders - before.renders,
    mapData: after.mapData - before.mapData,
    quiet: own(quiet),
    /** The app's part alone, and with the map that draws the vehicles at their new places. */
    moved: own(movedUnseen),
    movedAndDrawn: own(moved).app,
  };
}
