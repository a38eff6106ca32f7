// "npm run bench": how quick the app is beside a bare page that draws the same map.
// "npm run bench -- polling drawer" takes only the measures named.
import { setTimeout } from 'node:timers/promises';
import type { Browser } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import { type Sandbox, startSandbox } from '../../sandbox/start.ts';
import { signingKey } from '../signingKey.ts';
import { measureDrawer } from './drawer.ts';
import { measureMarking } from './marking.ts';
import type { Comparison } from './numbers.ts';
import { measureOldPhone } from './oldPhone.ts';
import { measureOpening } from './opening.ts';
import { buildPages, openBrowser } from './pages.ts';
import { measurePanning } from './panning.ts';
import { measurePolling } from './polling.ts';
import type { Drawings } from './probe.ts';
import { measureRenting } from './renting.ts';
import { CHARGERS, DOCKS, measureStations } from './stations.ts';

const VEHICLES = 5000;
const FRAME = 16;
/** Milliseconds within which a rider sees no delay. */
const AT_ONCE = 100;
const LONGEST_MEASURE = 5 * 60_000;

let missed = 0;

function report(title: string, isMet: boolean | undefined, result: string) {
  if (isMet === false) missed += 1;
  const sign = isMet === undefined ? ' ' : isMet ? '✓' : '✗';
  console.log(`${sign} ${title.padEnd(44)}${result}`);
}

function reportRatio(title: string, { app, bare }: Comparison, limit: number) {
  const ratio = app / bare;
  const times = `${app.toFixed(0)} ms beside ${bare.toFixed(0)} ms`;
  report(title, ratio <= limit, `${ratio.toFixed(2)} × (at most ${limit})   ${times}`);
}

const reportTime = (title: string, time: number) =>
  report(title, time <= AT_ONCE, `${time.toFixed(0)} ms (at most ${AT_ONCE})`);

const reportStillness = (title: string, { renders, mapData }: Drawings) =>
  report(title, renders + mapData === 0, `${renders} renders, ${mapData} new map data (none)`);

const appFolder = await buildPages();
const sandbox = await startSandbox({ signingKey, appFolder });
const { vehicles } = sandbox.world.use(createCity);
vehicles.setTraffic(false);
vehicles.fill(VEHICLES);
// Measures hurry the polls by the length of their pauses: this limit must not be taken for one.
sandbox.world.settings.set('network.handling', { requestTimeout: 19_000 });

const bareOf =
  ({ url }: Sandbox) =>
  (query: object, zoom: number) =>
    `${url}/bare.html?${new URLSearchParams({
      core: '/core/velmora/front',
      vehicles: String(new URLSearchParams(query as Record<string, string>)),
      center: '[16.3701653, 48.2067034]',
      zoom: String(zoom),
    })}`;
const bareAddress = bareOf(sandbox);

const measures: Record<string, (browser: Browser) => Promise<void>> = {
  async opening() {
    const opening = await measureOpening(sandbox, bareAddress);
    // The same time as 1.2 was while half a second of greeting did not count.
    reportRatio('First vehicles', opening, 1.45);
  },
  async oldPhone(browser) {
    // A city of the usual size: on a thin line thousands of vehicles would be all that counts.
    const usual = await startSandbox({ signingKey, appFolder });
    const { time, work, longestTask, tap, lists } = await measureOldPhone(
      browser,
      usual,
      bareOf(usual),
    );
    await usual.close();
    reportRatio('First vehicles on an old phone, thin line', time, 1.6);
    reportRatio('… work of its thread until then', work, 1.8);
    reportRatio('… longest task', longestTask, 1.2);
    report('… lists of vehicles asked for', lists <= 2, `${lists} (at most 2)`);
    reportRatio('Tap on a vehicle to its sheet ÷ bare start', tap, 0.15);
  },
  async panning(browser) {
    const panning = await measurePanning(browser, sandbox, bareAddress);
    reportRatio(`Frame over ${panning.vehicles} vehicles, median`, panning.median, 1.2);
    reportRatio('… 95th percentile', panning.slow, 1.1);
  },
  async polling(browser) {
    const polling = await measurePolling(browser, sandbox);
    reportStillness('Poll that brings nothing new', polling);
    reportRatio('… beside parsing its answer', polling.quiet, 2.5);
    reportRatio('Poll that moves 50 vehicles, the same', polling.moved, 2.7);
    const share = `${((polling.movedAndDrawn / FRAME) * 100).toFixed(0)} % of a frame of ${FRAME} ms`;
    report('… with drawing them', undefined, `${share}, over many frames`);
  },
  async drawer(browser) {
    const { times, renders } = await measureDrawer(browser, sandbox);
    for (const { name, time } of times) reportTime(`Drawer row "${name}" to first frame`, time);
    for (const [name, count] of renders) {
      report(`Idle polls, signed in, on "${name}"`, count === 0, `${count} renders (none)`);
    }
  },
  async renting(browser) {
    reportTime('Ride on the screen after POST /rentals', await measureRenting(browser, sandbox));
  },
  async stations(browser) {
    const stations = await measureStations(browser, sandbox, bareAddress);
    const title = `Frame with ${DOCKS} docks, ${CHARGERS} chargers, median`;
    reportRatio(title, stations.panning.median, 1.2);
    reportRatio('… 95th percentile', stations.panning.slow, 1.2);
    reportStillness('Station polls that bring nothing new', stations);
  },
  async marking(browser) {
    reportTime('Tapped day marked, 60 bookable days', await measureMarking(browser, sandbox));
  },
};

/** The measures wait for things to show on the map: what never shows must fail, not hang. */
const tooLate = async () => {
  await setTimeout(LONGEST_MEASURE, undefined, { ref: false });
  throw new Error(`no result within ${LONGEST_MEASURE / 60_000} minutes`);
};

console.log(`A city of ${VEHICLES} vehicles that stand still; times beside those of a bare map.\n`);

const named = process.argv.slice(2);
for (const name of named.length > 0 ? named : Object.keys(measures)) {
  const browser = await openBrowser();
  try {
    const measure = measures[name];
    if (!measure) throw new Error(`the measures are ${Object.keys(measures).join(', ')}`);
    await Promise.race([measure(browser), tooLate()]);
  } catch (error) {
    report(name, false, error instanceof Error ? error.message : String(error));
  }
  await browser.close();
}

await sandbox.close();
// A measure that was given up may still be waiting.
process.exit(missed > 0 ? 1 : 0);
