import type { Browser, Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/start.ts';
import { compare, quantile } from './numbers.ts';
import { openPage } from './pages.ts';

const ROUNDS = 12;
/** Pins are drawn from 14 on; at this level most of the city lies beyond the screen. */
const ZOOM = 14.2;

/** Runs in the page: moves the map along the sides of a square and returns the time of each frame. */
async function pan(): Promise<number[]> {
  const map = await window.probe.map;
  const frames: number[] = [];
  let last = 0;
  let isMoving = true;
  const tick = (now: number) => {
    if (last) frames.push(now - last);
    last = now;
    if (isMoving) requestAnimationFrame(tick);
  };
  requestAnimationFrame(tick);
  const sides: [number, number][] = [
    [500, 0],
    [0, 500],
    [-500, 0],
    [0, -500],
  ];
  for (const side of sides) {
    const end = map.once('moveend');
    map.panBy(side, { duration: 700, easing: (share) => share });
    await end;
  }
  isMoving = false;
  return frames;
}

const zoomTo = (page: Page, zoom: number) =>
  page.evaluate(async (level) => (await window.probe.map).jumpTo({ zoom: level }), zoom);

/** Resolves once the map has this many vehicles and has drawn them. */
const settle = (page: Page, count: number) =>
  page.evaluate(async (expected) => {
    const map = await window.probe.map;
    const held = async () => {
      const data = await map.getSource<import('maplibre-gl').GeoJSONSource>('vehicles')?.getData();
      return data?.type === 'FeatureCollection' ? data.features.length : 0;
    };
    while ((await held()) < expected) await new Promise((resolve) => setTimeout(resolve, 50));
    map.triggerRepaint();
    await map.once('idle');
  }, count);

/** How smoothly the map moves over thousands of vehicles, in the app and on the bare page. */
export async function measurePanning(
  browser: Browser,
  { url, world }: Sandbox,
  bareAddress: (query: object, zoom: number) => string,
) {
  const app = await openPage(browser, url);
  await app.evaluate(() => window.probe.firstVehicles);
  const after = world.record.list({ path: '/vehicles' }).at(-1)?.id;
  await zoomTo(app, ZOOM);
  const { query } = await world.record.until({ path: '/vehicles', after });
  const answer = await fetch(
    `${url}/core/velmora/front/vehicles?${new URLSearchParams(query as Record<string, string>)}`,
  );
  const vehicles = ((await answer.json()) as unknown[]).length;

  const bare = await openPage(browser, bareAddress(query, ZOOM));
  await settle(app, vehicles);
  await settle(bare, vehicles);
  // Not measured: the first time, the map fetches its tiles on the way.
  await app.evaluate(pan);
  await bare.evaluate(pan);

  const rounds: { app: number[]; bare: number[] }[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    rounds.push({ app: await app.evaluate(pan), bare: await bare.evaluate(pan) });
  }
  await app.close();
  await bare.close();

  const compareAt = (share: number) =>
    compare(
      rounds.map((round) => ({
        app: quantile(round.app, share),
        bare: quantile(round.bare, share),
      })),
    );
  return { vehicles, median: compareAt(0.5), slow: compareAt(0.95) };
}
