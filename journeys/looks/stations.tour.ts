/*
 * Photographs the sheets of docks and chargers in their different states: closed, open, loading,
 * empty, and during a ride. Most steps follow one cycle: change the sandbox, load the page again,
 * press a pin, wait for a telling text, and call `look`. Loading again closes the previous sheet
 * and makes the app fetch the changed data. `reachSideButtons` runs before many of the pictures,
 * to show that the sheet leaves the map's buttons usable.
 */
import { createChargers } from '../../sandbox/stations/chargers.ts';
import { dockingStationsOf } from '../../sandbox/stations/docks.ts';
import type { World } from '../../sandbox/world.ts';
import { button, shown } from '../page.ts';
import { enter, pressPin } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide } from '../street.ts';
import { see, seeWaiting } from './bookingSteps.ts';
import { reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

// The granted permission lets the app read this fixed position without asking, so the map starts
// at the same place in each run.
tour.use({
  permissions: ['geolocation'],
  geolocation: { latitude: 48.2067034, longitude: 16.3701653 },
});

/**
 * Finds the first dock whose name starts with `beginning`. Each string starts with the empty one,
 * so `dockOf(world)` simply gives the first dock. A missing dock throws here, instead of failing
 * later at a position that doesn't exist.
 */
function dockOf(world: World, beginning = '') {
  const dock = dockingStationsOf(world).find(({ name }) => name.startsWith(beginning));
  if (!dock) throw new Error(`No dock "${beginning}"`);
  return dock;
}

/** The colours of a port's state are fixed. */
const portState = { except: [/^faint: "(Available|Out of order)"/] };

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('docks and a charger', async ({ page, sandbox: { world }, look }) => {
    // Locators are resolved at each use, so this one may be made before the page shows a sheet. It
    // matches a collapsed button, and stops matching that button once a click has expanded it.
    const week = page.getByRole('button', { expanded: false });
    await enter(page, world);
    const [open, closed, market] = [
      dockOf(world),
      dockOf(world, 'Winter'),
      dockOf(world, 'Market'),
    ];
    await pressPin(page, closed.position.coordinates, closed.name);
    await look('stations/dock-closed');
    await page.reload();
    await pressPin(page, market.position.coordinates, market.name);
    await week.click();
    await see(page, 'Sunday');
    await reachSideButtons(page);
    await look('stations/dock-week');
    await page.reload();
    await pressPin(page, open.position.coordinates, open.name);
    await see(page, /€0\.50/);
    await reachSideButtons(page);
    await look('stations/dock');
    // Matches a text that ends in a number in brackets, such as "Bikes (3)". The click opens the
    // list of vehicles at the dock.
    await shown(page, / \(\d+\)$/)
      .first()
      .click();
    await expect(button(page, /^AV /).first()).toBeVisible();
    await look('stations/dock-vehicles');

    const chargers = world.use(createChargers);
    // One port is vacant and the other out of order, so both states appear on one sheet. They are
    // set before `goto`, which makes the app load them.
    chargers.setStatus(701, 0, 'VACANT');
    const charger = chargers.setStatus(701, 1, 'OUT_OF_ORDER');
    if (!charger) throw new Error('No charger');
    await page.goto('/');
    await pressPin(page, charger.position.coordinates, charger.name);
    await reachSideButtons(page);
    await look('stations/charger', portState);
    await button(page, 'Show more').click();
    await see(page, 'Out of order');
    await look('stations/charger-ports', portState);
  });

  tour('a high charger, a bare dock', async ({ page, sandbox: { world }, look }) => {
    await enter(page, world);
    const charger = world.use(createChargers).setStatus(701, 0, 'VACANT');
    if (!charger) throw new Error('No charger');
    await pressPin(page, charger.position.coordinates, charger.name);
    const title = shown(page, charger.name).first();
    await title.hover();
    await page.mouse.down();
    // Straight up, because the sheet ignores sideways drags.
    const { x = 0, width = 0 } = (await title.boundingBox()) ?? {};
    // `hover` put the pointer at the centre of the title, and `x + width / 2` is that same centre:
    // 116 for a title at 16 that is 200 wide. So only the height changes, in eight small moves
    // that the sheet can follow.
    await page.mouse.move(x + width / 2, 60, { steps: 8 });
    await page.mouse.up();
    // The sheet may still be moving after the button is released, so its position is read
    // repeatedly until the title is less than 200 pixels from the top.
    await expect.poll(async () => (await title.boundingBox())?.y).toBeLessThan(200);
    await reachSideButtons(page);
    await look('stations/charger-up', portState);

    const dock = dockOf(world);
    world.answers.arrange({
      path: `/vehicles/${dock.connectedVehicleExternalIds?.[0]}`,
      hang: true,
    });
    await page.reload();
    await pressPin(page, dock.position.coordinates, 'Select vehicle');
    await seeWaiting(page);
    await look('stations/dock-prices-loading');

    // This time the vehicle's answer arrives, so the price shows while the way to the dock is
    // still loading.
    world.answers.arrange({ path: '/api/1/route', hang: true });
    await page.reload();
    await pressPin(page, dock.position.coordinates, /€0\.50/);
    await seeWaiting(page);
    await look('stations/dock-way-loading');

    // A copy without vehicles, so the sandbox's own dock stays as it was. The handler keeps the
    // real status and headers and swaps the body. It must be registered before the reload that
    // asks for the stations.
    const json = [{ ...dock, connectedVehicleExternalIds: [] }];
    await page.route(/\/stations$/, async (route) =>
      route.fulfill({ response: await route.fetch(), json }),
    );
    await page.reload();
    await pressPin(page, dock.position.coordinates, 'There are no available vehicles');
    await look('stations/dock-empty');
  });
});

tour('a dock during a ride', async ({ page, sandbox: { world }, look }) => {
  await enter(page, world);
  parkedRide(world, freeVehicles(world, CATEGORY.bike)[0] ?? 0);
  // The ride began in the sandbox behind the app's back. Loading again makes the app notice it,
  // and "Stop Rental" shows that it has.
  await page.reload();
  await see(page, 'Stop Rental');
  const dock = dockOf(world);
  await pressPin(page, dock.position.coordinates, dock.name);
  await reachSideButtons(page);
  await look('stations/dock-riding');
});
