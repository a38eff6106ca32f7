/*
 * Drives the app in a browser against a sandbox backend, to check what the map draws and what is
 * requested as the app opens: for a newcomer, after a failed start and from a link. The map's
 * content isn't among the page's elements, so the tests read it through a probe that is installed
 * before the app's own scripts run. They change the sandbox's answers midway and compare its
 * record of requests with the screen.
 */
import type { Page } from '@playwright/test';
import { createAnalytics } from '../sandbox/analytics/events.ts';
import { createCity } from '../sandbox/city/city.ts';
import { installProbe } from '../scripts/bench/probe.ts';
import { expect, test } from './fixtures.ts';
import { signIn } from './signIn.ts';

test.beforeEach(({ context }) => context.addInitScript(installProbe).then(() => {}));

/** The places on the screen where the map draws the points of a source. An area counts as a point at 0, 0. */
const drawn = (page: Page, source: string) =>
  page.evaluate(async (name) => {
    const map = await window.probe.map;
    // Only the beginning of the source's name has to fit, so sources that share it count together.
    // A layer without a source is left out.
    const layers = map.getLayersOrder().filter((id) => map.getLayer(id)?.source?.startsWith(name));
    return (layers.length ? map.queryRenderedFeatures({ layers }) : []).map(({ geometry }) => {
      if (geometry.type !== 'Point') return { x: 0, y: 0 };
      const [longitude = 0, latitude = 0] = geometry.coordinates;
      const { x, y } = map.project([longitude, latitude]);
      return { x, y };
    });
  }, source);

const seeDrawn = (page: Page, source: string, timeout?: number) =>
  expect.poll(() => drawn(page, source), { timeout }).not.toEqual([]);

test.describe('in Lisbon', () => {
  test.use({ geolocation: { latitude: 38.72, longitude: -9.14 }, permissions: ['geolocation'] });

  test('a newcomer sees the sample city, its vehicles and their own dot', async ({
    page,
    sandbox,
  }) => {
    await page.goto('/');
    for (const source of ['vehicles', 'rider']) await seeDrawn(page, source);
    const { query } = sandbox.world.record.list({ path: '/vehicles' }).at(-1) ?? {};
    // The rider's place is at 38.72, yet the last request has to be for the sample city: 2 digits
    // allow a difference below 0.005. Without a request, the value is NaN and the check fails.
    expect(Number(query?.lat)).toBeCloseTo(48.2067, 2);
    // The map takes touches, also behind the logo.
    expect(await page.evaluate(() => document.elementFromPoint(40, 40)?.tagName)).toBe('CANVAS');
  });

  test('after a start that failed, whose reason is told once, the next poll brings the city and the rider', async ({
    page,
    sandbox,
  }) => {
    const { answers, settings } = sandbox.world;
    const rider = await signIn(page, sandbox.world);
    settings.set('theme.colors.main', { primary: '#7b1fa2' });
    const body = { userMessage: 'We are back at 10:00.' };
    for (const service of ['core', 'stations'] as const)
      for (const path of ['/*', '/*/*'])
        answers.arrange({ service, path, status: 503, body, times: 0 });
    // Signing in needs working answers, so the failures are arranged after it, and the reload
    // starts the app against them.
    await page.reload();
    const alert = page.getByRole('alertdialog').filter({ hasText: 'We are back at 10:00.' });
    await alert.getByRole('button', { name: 'OK' }).click();
    const menu = page.getByRole('button', { name: 'Menu' });
    await expect(menu).toBeVisible();
    // Forgets the requests of the start, so that the wait below ends with a later poll.
    sandbox.world.record.clear();
    await sandbox.world.record.until({ path: '/vehicles' });
    expect(await drawn(page, 'vehicles')).toEqual([]);

    answers.clear();
    await seeDrawn(page, 'vehicles', 60_000);
    await page.evaluate(async () => void (await window.probe.map).jumpTo({ zoom: 12 }));
    await seeDrawn(page, 'zones');
    // The colour set above, in decimal: 7b is 123, 1f is 31, a2 is 162. So the settings arrived
    // after the failure, too.
    await expect(menu.locator('div').last()).toHaveCSS('color', 'rgb(123, 31, 162)');
    await menu.click();
    await expect(page.getByText(String(rider.customer.firstName)).first()).toBeVisible();
  });
});

test('a link that opened the app leaves the address bar; analytics load only at the first event', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  world.use(createCity).vehicles.setTraffic(false);
  const rider = await signIn(page, world);
  await page.goto('/map?ref=poster');
  await expect(page).toHaveURL('/');

  await page.evaluate(async () => void (await window.probe.map).jumpTo({ zoom: 15 }));
  async function inReach() {
    const pins = await drawn(page, 'vehicles');
    // With a pin at 100, 400, a point at 130, 430 is about 42 pixels away and too near; one at
    // 140, 430 is 50 away and clear.
    const isClear = (x: number, y: number) =>
      pins.every((pin) => Math.hypot(pin.x - x, pin.y - y) > 45);
    // Without pins, `every` would call each place clear, so nothing counts until the vehicles are
    // drawn.
    const places = pins.length > 0 ? await drawn(page, 'pointsOfInterest') : [];
    return places.filter(({ x, y }) => x > 30 && x < 300 && y > 320 && y < 700 && isClear(x, y));
  }
  await expect.poll(inReach).not.toEqual([]);
  expect(world.record.list({ path: '/array/sandbox/config' })).toEqual([]);

  const [{ x, y } = { x: 0, y: 0 }] = await inReach();
  // Even 12 pixels higher, the click stays more than 33 pixels from the vehicles' points.
  await page.mouse.click(x, y - 12);
  await expect
    .poll(() => world.use(createAnalytics), { timeout: 30_000 })
    .toMatchObject([
      {
        event: 'pointOfInterest',
        properties: {
          pointOfInterestId: expect.any(Number),
          branchId: expect.any(Number),
          categoryId: expect.any(Number),
          $set: { email: rider.customer.email },
        },
      },
    ]);
});
