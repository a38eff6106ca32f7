/*
 * Follows a rider at docks and chargers on the map: a bike is rented from a dock and returned, and
 * sheets and pins change when a dock closes or a charger has no free port. The pins are drawn by
 * the map, so `pinOf` reads their data from its sources and `pressPin` clicks at their place; both
 * depend on `enter`. The tests change the backend directly through `sandbox.world`, and poll until
 * the app has caught up.
 */
import { MINUTE } from '../sandbox/server/clock.ts';
import { createChargers } from '../sandbox/stations/chargers.ts';
import { dockingStationsOf } from '../sandbox/stations/docks.ts';
import { expect, test } from './fixtures.ts';
import { button, shown } from './page.ts';
import { enter, pinOf, pressPin } from './stations.ts';
import { goToNight, passTime } from './time.ts';

test.use({
  tenant: 'harbour',
  permissions: ['geolocation'],
  geolocation: { latitude: 48.2067034, longitude: 16.3701653 },
});

test('a rider takes a bike from a dock and returns it there', async ({
  page,
  sandbox: { world },
}) => {
  world.settings.set('rental', { takePhotoAfterRental: false, endRentalConfirmation: false });
  await enter(page, world);
  const [dock] = dockingStationsOf(world);
  if (!dock) throw new Error('No dock');
  const docked = dock.connectedVehicleExternalIds.length;
  const counts = async () => (await pinOf(page, 'dockingStation', dock.id))?.counts;
  // With 5 bikes in the dock, the pin would read '5/8', then '4/8' after the reservation and '5/8'
  // again after the return.
  await expect.poll(counts).toBe(`${docked}/8`);

  await pressPin(page, dock.position.coordinates, dock.name);
  await expect(shown(page, '€0.50 unlock + €0.12/min')).toBeVisible();
  await shown(page, `Bike (${docked})`).click();
  await expect(shown(page, `${docked} Bikes available`)).toBeVisible();
  const bike = button(page, /^AV /).nth(1);
  // The first line of the button's text is enough to recognise the same bike on its sheet.
  const [plate = ''] = (await bike.innerText()).split('\n');
  await bike.click();
  await expect(shown(page, plate)).toBeVisible();
  await button(page, 'Reservation').click();
  // The pin changes at once, without waiting for the poll.
  await expect.poll(counts, { timeout: 8000 }).toBe(`${docked - 1}/8`);

  // The dock's pin covers the reserved bike, so the countdown opens the bike's sheet.
  await pressPin(page, dock.position.coordinates, `Bike (${docked - 1})`);
  await page.getByRole('timer').click();
  await button(page, 'Rent').click();
  await world.record.until({ method: 'POST', path: '/rentals/5001/operation' });
  await expect(button(page, 'Park')).toBeVisible();
  // Moves only the backend's clock, by two minutes; the page's own clock runs on as before.
  world.clock.advance(120_000);
  await button(page, 'Stop Rental').click();
  await expect(shown(page, 'Rate your ride')).toBeVisible();
  await expect.poll(counts).toBe(`${docked}/8`);
});

test('a dock closes at its closing time; the sheet of a charger that the rider has closed stays closed', async ({
  page,
  sandbox: { world, clock },
}) => {
  // Has to come before `enter`, which opens the page. At 2:00, a dock that is open from 18:00 to
  // 03:00 has an hour left.
  await goToNight(page, clock, 2);
  await enter(page, world);
  const dock = dockingStationsOf(world).find(({ name }) => name.startsWith('Night'));
  const chargers = world.use(createChargers);
  const charger = chargers.setStatus(701, 0, 'VACANT');
  if (!dock || !charger) throw new Error('No such stations');

  await pressPin(page, dock.position.coordinates, dock.name);
  await expect(shown(page, 'Open now')).toBeVisible();
  await expect(shown(page, '18:00 - 03:00')).toBeVisible();
  // 2:00 and 61 minutes make 3:01, just past the closing time. Both clocks have to move, so that
  // page and backend agree on it.
  await passTime(page, clock, 61 * MINUTE);
  await expect(shown(page, 'Closed')).toHaveCount(2);
  await expect(shown(page, 'Select vehicle')).toHaveCount(0);
  await expect.poll(() => pinOf(page, 'dockingStation', dock.id)).toMatchObject({ counts: '-/-' });

  // Keeps the charger's details back, so that the rider closes the sheet while they are still
  // being loaded.
  const letGo = world.answers.hold({ service: 'stations', path: '/stations/701' });
  await pressPin(page, charger.position.coordinates, charger.name);
  await expect(shown(page, dock.name)).toHaveCount(0);
  const refresh = await world.record.until({ service: 'stations', path: '/stations/701' });
  await page.mouse.click(60, 140);
  await expect(shown(page, charger.name)).toHaveCount(0);
  letGo();
  // The status is known once the request has been answered. Going on earlier would leave the late
  // answer, which could reopen the sheet, out of the test.
  await expect.poll(() => refresh.status).toBe(200);

  // It doesn't come back either when the sheet of a dock has replaced it and is closed.
  await pressPin(page, charger.position.coordinates, charger.name);
  await pressPin(page, dock.position.coordinates, dock.name);
  await page.mouse.click(60, 140);
  await expect(shown(page, dock.name)).toHaveCount(0);
  await expect(shown(page, charger.name)).toHaveCount(0);

  // Without a free port, the pin has another picture and no number.
  chargers.setStatus(701, 0, 'OCCUPIED');
  chargers.setStatus(701, 1, 'OUT_OF_ORDER');
  // Moves the page's clock far enough for the app to fetch the chargers again.
  await page.clock.fastForward(31_000);
  // `toEqual` allows no further fields, so a number left over in `counts` would fail here.
  await expect
    .poll(() => pinOf(page, 'chargingStations', 701))
    .toEqual({ key: 701, image: expect.stringContaining('charger_unavailable') });
  await expect(shown(page, charger.name)).toHaveCount(0);
});
