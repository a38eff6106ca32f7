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
    /** The answer to the app's next poll. */
    answer: string;
    /** Fetches that answer from the sandbox as it is now. */
    prepareAnswer(): Promise<void>;
    /** Resolves at the app's next poll. */
    asked: Promise<void>;
  }
}

/**
 * Runs in the page: answers the app's polls with a text that was fetched before. With the tools that drive the browser
 * attached, fetching a long answer costs more than all that the app does with it.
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

/** The cost of a poll without news, and of one in which some vehicles have moved. */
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
  /** The page's processor time so far in milliseconds: other work on the machine doesn't count. */
  const worked = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  /** Waits for a poll and all that it sets off. */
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
      // For comparison, at the same moment: parsing the answer, which no app can avoid.
      await page.evaluate('void JSON.parse(window.answer)');
      parsings.push((await worked()) - end);
    }
    // The quickest of each, because the browser's own housekeeping slows some of them.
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

  // Not measured: the polls that follow the map's first moves.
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
    /** Without the map's drawing; `movedAndDrawn` includes it. */
    moved: movedUnseen,
    movedAndDrawn: moved.app,
  };
}
