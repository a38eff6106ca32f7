// "npm run bench": how quick the app is beside a bare page that draws the same map.
import { createCity } from '../../sandbox/city/city.ts';
import { startSandbox } from '../../sandbox/start.ts';
import { signingKey } from '../signingKey.ts';
import { measureMarking } from './marking.ts';
import type { Comparison } from './numbers.ts';
import { measureOpening } from './opening.ts';
import { buildPages, openBrowser } from './pages.ts';
import { measurePanning } from './panning.ts';
import { measurePolling } from './polling.ts';
import { measureRenting } from './renting.ts';
import { CHARGERS, DOCKS, measureStations } from './stations.ts';

const VEHICLES = 5000;
const FRAME = 16;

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

const appFolder = await buildPages();
const sandbox = await startSandbox({ signingKey, appFolder });
const { vehicles } = sandbox.world.use(createCity);
vehicles.setTraffic(false);
vehicles.fill(VEHICLES);

const bareAddress = (query: object, zoom: number) =>
  `${sandbox.url}/bare.html?${new URLSearchParams({
    core: '/core/velmora/front',
    vehicles: String(new URLSearchParams(query as Record<string, string>)),
    center: '[16.3701653, 48.2067034]',
    zoom: String(zoom),
  })}`;

console.log(`A city of ${VEHICLES} vehicles that stand still; times beside those of a bare map.\n`);

reportRatio('First vehicles, less the greeting', await measureOpening(sandbox, bareAddress), 1.5);

const browser = await openBrowser();
const panning = await measurePanning(browser, sandbox, bareAddress);
reportRatio(`Frame over ${panning.vehicles} vehicles, median`, panning.median, 1.2);
reportRatio('… 95th percentile', panning.slow, 1.2);

const polling = await measurePolling(browser, sandbox);
report(
  'Poll that brings nothing new',
  polling.renders === 0 && polling.mapData === 0,
  `${polling.renders} renders, ${polling.mapData} new map data (none)`,
);
reportRatio('… beside parsing its answer', polling.quiet, 2.5);
reportRatio('Poll that moves 50 vehicles, the same', polling.moved, 2.5);
const share = (time: number) => `${((time / FRAME) * 100).toFixed(0)} % of a frame of ${FRAME} ms`;
report('… with drawing them', undefined, `${share(polling.movedAndDrawn)}, over many frames`);

const ride = await measureRenting(browser, sandbox);
report(
  'Ride on the screen after POST /rentals',
  ride <= 100,
  `${ride.toFixed(0)} ms (at most 100)`,
);

const stations = await measureStations(browser, sandbox, bareAddress);
reportRatio(
  `Frame with ${DOCKS} docks, ${CHARGERS} chargers, median`,
  stations.panning.median,
  1.2,
);
reportRatio('… 95th percentile', stations.panning.slow, 1.2);
report(
  'Station polls that bring nothing new',
  stations.renders === 0 && stations.mapData === 0,
  `${stations.renders} renders, ${stations.mapData} new map data (none)`,
);

const day = await measureMarking(browser, sandbox);
report('Tapped day marked, 60 bookable days', day <= 100, `${day.toFixed(0)} ms (at most 100)`);

await browser.close();
await sandbox.close();
process.exitCode = missed > 0 ? 1 : 0;
