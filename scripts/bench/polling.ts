import type { Browser } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { hurryPolls } from './hurry.ts';
import type { Comparison } from './numbers.ts';
import { openContext } from './pages.ts';

const POLLS = 9;
const MOVED = 50;

declare global {
  interface Window {
    /** What the app's next poll is answered: all that its last one would be now. */
    answer: string;
    prepareAnswer(): Promise<void>;
    /** Resolves when the app has asked. */
    asked: Promise<void>;
  }
}

/**
 * In the page: the app's polls are answered with a text that has been read before. The tools that drive the
 * browser make reading a long one dearer than all that the app does with it.
 */
async function answerPolls(path: string) {
  const { fetch } = window;
  let address: RequestInfo | URL;
  let headers: HeadersInit | undefined;
  let tell = () => {};
  const listen = () => {
    window.asked = new Promise((resolve) => {
      tell = resolve;
    });
  };
  listen();
  window.prepareAnswer = async () => {
    window.answer = await (await fetch(address, { headers })).text();
  };
  window.fetch = async (input, init) => {
    if (!String(input).includes(path)) return fetch(input, init);
    address = input;
    headers = init?.headers;
    if (!window.answer) await window.prepareAnswer();
    tell();
    listen();
    return { status: 200, headers: new Headers(), text: async () => window.answer } as Response;
  };
}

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
  /** One poll, until all is over that it sets off. */
  async function poll() {
    await page.evaluate(() => window.asked);
    await page.waitForTimeout(1500);
  }
  async function measure(prepare?: (round: number) => void): Promise<Comparison> {
    const times: number[] = [];
    const parsings: number[] = [];
    for (let round = 0; round < POLLS; round++) {
      prepare?.(round);
      await page.evaluate(() => window.prepareAnswer());
      const start = await worked();
      await poll();
      const end = await worked();
      times.push(end - start);
      // What no app can spare, timed in the same moment: turning the answer into records.
      await page.evaluate('void JSON.parse(window.answer)');
      parsings.push((await worked()) - end);
    }
    // The quickest of each: the browser's own housekeeping falls into the others.
    return { app: Math.min(...times), bare: Math.min(...parsings) };
  }

  const { vehicles } = world.use(createCity);
  const all = vehicles.near(48.2067034, 16.3701653, 2);
  function move(round: number) {
    for (let i = 0; i < MOVED; i++) {
      const { id = 0, position } = all[(round * MOVED + i * 61) % all.length] ?? {};
      const [longitude = 0, latitude = 0] = vehicles.find(id)?.position.coordinates ?? [];
      if (position) vehicles.place(id, [longitude + 0.0002, latitude + 0.0001]);
    }
  }

  // What came with the map's own first steps.
  for (let count = 0; count < 2; count++) {
    const after = world.record.list({ path: '/vehicles' }).at(-1)?.id;
    await world.record.until({ path: '/vehicles', after });
  }
  await page.evaluate(answerPolls, '/core/velmora/front/vehicles?');
  await poll();

  const before = await count();
  const quiet = await measure();
  const after = await count();
  const moved = await measure(move);
  const drawn = (await count()).mapData - after.mapData;
  if (drawn < POLLS) throw new Error('Vehicles moved, but the map did not hear of it');
  await page.evaluate(() => {
    window.probe.isMapFrozen = true;
  });
  const movedUnseen = await measure(move);

  await context.close();
  return {
    renders: after.renders - before.renders,
    mapData: after.mapData - before.mapData,
    quiet,
    /** The app's part alone, and with the map that draws the vehicles at their new places. */
    moved: movedUnseen,
    movedAndDrawn: moved.app,
  };
}
