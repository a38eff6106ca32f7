import { createChargers } from '../../sandbox/stations/chargers.ts';
import { dockingStationsOf } from '../../sandbox/stations/docks.ts';
import type { World } from '../../sandbox/world.ts';
import { button, shown } from '../page.ts';
import { enter, pressPin } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide } from '../street.ts';
import { see } from './bookingSteps.ts';
import { expect, tour } from './tour.ts';

tour.use({
  permissions: ['geolocation'],
  geolocation: { latitude: 48.2067034, longitude: 16.3701653 },
});

/** A port's green and red are fixed. */
const PORT_COLOURS = /^faint: "(Available|Occupied|Out of order)"/;

function dockOf(world: World, beginning = '') {
  const dock = dockingStationsOf(world).find(({ name }) => name.startsWith(beginning));
  if (!dock) throw new Error(`No dock "${beginning}"`);
  return dock;
}

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('docks and a charger', async ({ page, sandbox: { world }, look }) => {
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
    await look('stations/dock-week');
    await page.reload();
    await pressPin(page, open.position.coordinates, open.name);
    await see(page, /€0[.,]42|0[.,]42\s€/);
    await look('stations/dock');
    await shown(page, / \(\d+\)$/)
      .first()
      .click();
    await expect(button(page, /^AV /).first()).toBeVisible();
    await look('stations/dock-vehicles');

    const chargers = world.use(createChargers);
    chargers.setStatus(701, 0, 'VACANT');
    const charger = chargers.setStatus(701, 1, 'OUT_OF_ORDER');
    if (!charger) throw new Error('No charger');
    await page.goto('/');
    await pressPin(page, charger.position.coordinates, charger.name);
    await look('stations/charger', { except: [PORT_COLOURS] });
    await button(page, 'Show more').click();
    await see(page, 'Out of order');
    await look('stations/charger-ports', { except: [PORT_COLOURS] });
  });
});

tour('a dock during a ride', async ({ page, sandbox: { world }, look }) => {
  await enter(page, world);
  parkedRide(world, freeVehicles(world, CATEGORY.bike)[0] ?? 0);
  await page.reload();
  await see(page, 'Stop Rental');
  const dock = dockOf(world);
  await pressPin(page, dock.position.coordinates, dock.name);
  await look('stations/dock-riding');
});
