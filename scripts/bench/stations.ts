import type { Browser } from '@playwright/test';
import type { GeoJSONSource } from 'maplibre-gl';
import { signIn } from '../../journeys/signIn.ts';
import { chargingStations, docks } from '../../sandbox/city/places.ts';
import type { Sandbox } from '../../sandbox/start.ts';
import { createCrowd } from '../../sandbox/stations/crowd.ts';
import { dockingStationsOf } from '../../sandbox/stations/docks.ts';
import { hurryPolls } from './hurry.ts';
import { openContext } from './pages.ts';
import { measurePanning } from './panning.ts';

export const DOCKS = 100;
export const CHARGERS = 200;
const POLLS = 3;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

/** In the page: resolves once the map holds so many pins of each source. */
async function untilDrawn(counts: Record<string, number>) {
  const map = await window.probe.map;
  for (const [name, count] of Object.entries(counts)) {
    for (;;) {
      const data = await map.getSource<GeoJSONSource>(name)?.getData();
      if (data?.type === 'FeatureCollection' && data.features.length === count) break;
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }
}

/** Only a rider who has signed in sees stations: the same panning and polling once more, among them. */
export async function measureStations(
  browser: Browser,
  sandbox: Sandbox,
  bareAddress: (query: object, zoom: number) => string,
) {
  const { url, world } = sandbox;
  // Ports fill and empty with the time of day.
  world.clock.stop();
  world.use(createCrowd).add({
    docks: DOCKS - docks().length,
    chargers: CHARGERS - chargingStations(0).length,
  });
  const context = await openContext(browser, {
    baseURL: url,
    permissions: ['geolocation'],
    geolocation: place,
  });
  const entrance = await context.newPage();
  await signIn(entrance, world, world.sampleRiders[1]);
  await entrance.close();
  async function open() {
    const page = await context.newPage();
    await page.goto(url, { waitUntil: 'commit' });
    await page.evaluate(untilDrawn, { dockingStation: DOCKS, chargingStations: CHARGERS });
    return page;
  }

  // A vehicle in a dock has no pin of its own.
  const docked = dockingStationsOf(world).flatMap((dock) => dock.connectedVehicleExternalIds);
  const panning = await measurePanning(browser, sandbox, bareAddress, {
    openApp: open,
    hiddenVehicles: docked.length,
  });

  await hurryPolls(context, [15_000, 30_000], 3000);
  const page = await open();
  await page.evaluate(async () => window.probe.countMapData(await window.probe.map));
  const polls = () => world.record.list({ service: 'stations', path: '/stations' });
  /** Both kinds are asked for so many times, and all is over that they set off. */
  async function poll(times: number) {
    const from = polls().length;
    const asked = (type?: string) =>
      polls()
        .slice(from)
        .filter(({ query }) => query.stationType === type).length;
    while (Math.min(asked(), asked('OCPI')) < times) await page.waitForTimeout(200);
    await page.waitForTimeout(1000);
    return page.evaluate(() => ({ renders: window.probe.renders, mapData: window.probe.mapData }));
  }
  // What came with the map's own first steps.
  const before = await poll(POLLS);
  const after = await poll(POLLS);

  await context.close();
  world.clock.resume();
  return {
    panning,
    renders: after.renders - before.renders,
    mapData: after.mapData - before.mapData,
  };
}
