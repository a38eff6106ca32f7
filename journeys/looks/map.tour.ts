/*
 * Looks at the map for several tenants, signed out and signed in, and then at what lies on it:
 * filters, zones, places, a reward station and the radar. Positions to press come from the
 * sandbox's own data, so tours and map agree on where things are. Changes to the world or to the
 * page are made before the app loads, and the tours wait for a title or button before they go on.
 */
import { createCity } from '../../sandbox/city/city.ts';
import { toLngLat } from '../../sandbox/city/geometry.ts';
import { pointsOfInterest, rewardStations } from '../../sandbox/city/places.ts';
import { installProbe } from '../../scripts/bench/probe.ts';
import { button, pressAll, shown } from '../page.ts';
import { enter, pressPin } from '../stations.ts';
import { CATEGORY } from '../street.ts';
import { signInAbroad } from './account.ts';
import { choose, inTheCentre, reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

tour.use(inTheCentre);

for (const tenant of ['velmora', 'harbour', 'nightline', 'meadow', 'summit']) {
  // Options set with tour.use count for the whole block around them, so each tenant needs a block
  // of its own.
  tour.describe(() => {
    tour.use({ tenant });

    tour(`the map of ${tenant}`, async ({ page, sandbox: { world }, look }) => {
      // If the probe holds a promise, evaluate waits until it settles, which makes this a wait and
      // not a mere reading.
      const mapIsDrawn = () => page.evaluate(() => window.probe.firstVehicles);
      // Init scripts run in each new document ahead of the page's own scripts. Added after goto,
      // the probe would miss the first load.
      await page.addInitScript(installProbe);
      await page.goto('/');
      await expect(button(page, 'Sign in')).toBeVisible();
      await mapIsDrawn();
      await look(`map/${tenant}-signed-out`);
      await enter(page, world);
      await mapIsDrawn();
      await look(`map/${tenant}`);
    });
  });
}

tour('what the map asks and tells', async ({ page, sandbox: { world }, look }) => {
  await signInAbroad(page, world);
  await look('map/roaming');
  await pressAll(page, 'OK', 'Filter vehicles');
  await expect(button(page, 'Go')).toBeVisible();
  await look('map/filter');
  // Without exact, the name would also match longer labels that contain these letters in any case.
  await page.getByRole('checkbox', { name: 'Car', exact: true }).click();
  await look('map/filter-chosen');
  await pressAll(page, 'Go');
  await expect(button(page, 'Filter vehicles')).toBeVisible();
  await look('map/filtered');
  await pressAll(page, 'Book at a station');
  await expect(button(page, 'Get Started')).toBeVisible();
  await look('map/mode');
  await pressAll(page, 'Get Started', 'Set Custom Location');
  await expect(shown(page, /^Drag the map/)).toBeVisible();
  await look('map/own-pin-banner');
});

tour('zones and places', async ({ page, sandbox: { url, world }, look }) => {
  // Leaves only one vehicle, because others could cover what the tour touches.
  world.use(createCity).vehicles.fill(1);
  await enter(page, world);
  const zones: Record<string, number[]> = await (await fetch(`${url}/sandbox/city`)).json();
  // Pairs the key in the sandbox's answer with the title that the pressed zone must show. The key
  // also names the look, so "slow" gives map/zone-slow.
  for (const [zone, title] of [
    ['noRide', 'No Ride or Park zone'],
    ['slow', 'Low-speed Zone'],
    ['discount', 'Discount zone'],
    ['surcharge', 'Surcharge zone'],
  ] as const) {
    await pressPin(page, zones[zone] ?? [], title);
    await look(`map/zone-${zone}`);
  }

  for (const [stop, name] of [
    ['place-bare', 'Drinking fountain'],
    ['place', 'Café Lantern'],
  ] as const) {
    // Some points have no translation keys, hence the optional access. A name that isn't found
    // raises no error here: the press below then goes to the converted [0, 0].
    const point = pointsOfInterest().find(({ record }) => record.translationKeys?.name === name);
    await pressPin(page, toLngLat(point?.place ?? [0, 0]), name);
    await look(`map/${stop}`);
  }
  // Works on the sheet that the loop's last stop left open, so "Café Lantern" has to stay last.
  // The click also needs exactly one collapsed button on the page.
  await page.getByRole('button', { expanded: false }).click();
  await look('map/place-hours');
});

tour('a reward station', async ({ page, sandbox: { world }, look }) => {
  await enter(page, world);
  await choose(page, world, CATEGORY.moped, 'REWARDED');
  await pressAll(page, 'Reservation');
  // Waits until the reservation has gone through, so that the pin is pressed with a vehicle
  // already reserved.
  await expect(button(page, 'Rent')).toBeVisible();
  await pressPin(page, rewardStations()[0]?.position.coordinates ?? [], 'Earn a reward');
  await look('map/reward-station');
});

tour.describe(() => {
  tour.use({ tenant: 'meadow' });

  tour('the radar', async ({ page, sandbox: { world }, look }) => {
    await enter(page, world);
    await pressAll(page, 'Radar');
    await expect(button(page, 'Set radar')).toBeVisible();
    await look('map/radar');
    await pressAll(page, 'Edit');
    await expect(button(page, 'Save Time')).toBeVisible();
    await look('map/radar-time');
    await pressAll(page, 'Save Time', 'Set radar');
    // Asks for a letter or digit after "Radar", which tells the banner from the plain button
    // "Radar". The capital R keeps "Set radar" out.
    const banner = page.getByRole('button', { name: /Radar\s*\w/ });
    await expect(banner).toBeVisible();
    await look('map/radar-banner');
    await banner.click();
    await expect(button(page, 'Save')).toBeVisible();
    await look('map/radar-edit');
    await pressAll(page, 'Close');
    await choose(page, world, CATEGORY.moped);
    await expect(button(page, 'Reservation')).toBeVisible();
    await look('map/radar-banner-vehicle');
    // Checks the side buttons once more while the radar's banner and the vehicle share the screen.
    await reachSideButtons(page);
  });
});
