// "npm run bench" compares the app's speed with that of a bare page that draws the same map.
// "npm run bench -- polling panning" runs only these two measures.
import { setTimeout } from 'node:timers/promises';
import type { Browser } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import { startSandbox } from '../../sandbox/start.ts';
import { signingKey } from '../signingKey.ts';
import type { Comparison } from './numbers.ts';
import { measureOpening } from './opening.ts';
import { buildPages, openBrowser } from './pages.ts';
import { measurePanning } from './panning.ts';
import { measurePolling } from './polling.ts';
import type { Drawings } from './probe.ts';
import { measureTapping } from './tapping.ts';

const VEHICLES = 5000;
const FRAME = 16;
/** Up to so many milliseconds, a rider notices no delay. */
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
// hurryPolls picks timers by their length: this time limit must differ from every poll's pause.
sandbox.world.settings.set('network.handling', { requestTimeout: 19_000 });

const bareAddress = (query: object, zoom: number) =>
  `${sandbox.url}/bare.html?${new URLSearchParams({
    core: '/core/velmora/front',
    vehicles: String(new URLSearchParams(query as Record<string, string>)),
    center: '[16.3701653, 48.2067034]',
    zoom: String(zoom),
  })}`;

/** Each limit is a fifth above the result on an idle machine. */
const measures: Record<string, (browser: Browser) => Promise<void>> = {
  async opening() {
    const opening = await measureOpening(sandbox, bareAddress);
    reportRatio('First vehicles', opening, 1.7);
  },
  async panning(browser) {
    const panning = await measurePanning(browser, sandbox, bareAddress);
    reportRatio(`Frame over ${panning.vehicles} vehicles, median`, panning.median, 1.2);
    reportRatio('… 95th percentile', panning.slow, 1.2);
  },
  async polling(browser) {
    const polling = await measurePolling(browser, sandbox);
    reportStillness('Poll that brings nothing new', polling);
    reportRatio('… beside parsing its answer', polling.quiet, 2.25);
    reportRatio('Poll that moves 50 vehicles, the same', polling.moved, 2.65);
    const share = `${((polling.movedAndDrawn / FRAME) * 100).toFixed(0)} % of a frame of ${FRAME} ms`;
    report('… with drawing them', undefined, `${share}, over many frames`);
  },
  async tapping(browser) {
    reportTime('Tap on a vehicle to its sheet', await measureTapping(browser, sandbox));
  },
};

/** The measures wait until things show on the map. If one never does, the measure fails here instead of hanging. */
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
// Also ends a measure that took too long and is still waiting.
process.exit(missed > 0 ? 1 : 0);
