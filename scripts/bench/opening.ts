import type { Sandbox } from '../../sandbox/start.ts';
import { type Comparison, compare } from './numbers.ts';
import { openBrowser, openPage } from './pages.ts';

/** Single openings differ by a fifth: with fewer rounds the result would depend on chance. */
const ROUNDS = 19;

async function timeToVehicles(address: string): Promise<number> {
  const browser = await openBrowser();
  try {
    const page = await openPage(browser, address);
    return await page.evaluate(() => window.probe.firstVehicles);
  } finally {
    await browser.close();
  }
}

/** From opening the address to the first vehicles on the map, each time in a new browser. */
export async function measureOpening(
  { url, world }: Sandbox,
  bareAddress: (query: object, zoom: number) => string,
) {
  // Warms up the server, and records which vehicles the app asks for.
  await timeToVehicles(url);
  const asked = world.record.list({ path: '/vehicles' }).at(-1);
  const bare = bareAddress(asked?.query ?? {}, 16);
  await timeToVehicles(bare);

  const rounds: Comparison[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    rounds.push({ app: await timeToVehicles(url), bare: await timeToVehicles(bare) });
  }
  return compare(rounds);
}
