/*
 * Explores the map of stations: a pin of one's own, the filters by place, time and equipment, and
 * the choice of a station for the return. The filters are gathered over several tabs and take
 * effect together with "Search", after which the map is checked with a station that no longer
 * matches. The return is toured once per tenant, with the tenant's name in the title and in the
 * looks to keep them apart.
 */
import { LANTERN_SQUARE, placeOf } from '../booking.ts';
import { button, pressAll } from '../page.ts';
import { enter, pressPin } from '../stations.ts';
import { pressDay, see } from './bookingSteps.ts';
import { reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

const LINDMERE = 31;
/** The name of a found place is cut after one line. */
const LONG_PLACE = /^cut: "L.* station, /;
/**
 * Turns the position into a plain list of numbers. Their order is that of the properties in
 * placeOf, so reordering these would swap the coordinates here.
 */
const pinOf = (id: number) => Object.values(placeOf(id));

/**
 * Runs inside the page, so it can't use constants or imports of this module. A low zoom alone
 * isn't enough: the map must also stand still and have its tiles, or the look would differ from
 * run to run.
 */
async function showsArea() {
  const map = await window.probe.map;
  return map.getZoom() < 12 && !map.isMoving() && map.areTilesLoaded();
}

tour.use({ permissions: ['geolocation'], geolocation: placeOf(LANTERN_SQUARE) });

tour('stations, filters and a pin of one’s own', async ({ page, sandbox: { world }, look }) => {
  // Without exact, a name also matches as part of a longer one, whatever its case.
  const tab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  await enter(page, world);
  await pressAll(page, 'Book at a station', 'Set Custom Location');
  await expect(button(page, 'Done')).toBeEnabled();
  await look('booking/map-own-pin');
  await pressAll(page, 'Close', 'Filter stations');

  await page.getByRole('textbox').fill('L');
  await see(page, 'RESULTS');
  await look('booking/filter-typing', { keyboard: true, except: [LONG_PLACE] });
  await look('booking/filter-place', { except: [LONG_PLACE] });
  await tab('Time');
  // Only the first day is chosen at this point, to show the calendar with a period half done.
  await pressDay(page, 2);
  await look('booking/filter-calendar');
  await pressDay(page, 3);
  await button(page, 'Apply').click();
  await see(page, 'Start time');
  await look('booking/filter-time');
  // Must precede the change of tab, which loads the equipment. "Try again" below relies on the
  // failure not lasting, as a checkbox has to appear.
  world.answers.arrange({ path: '/vehicle-attributes', status: 500, body: {} });
  await tab('Equipment');
  await see(page, 'Try again');
  await look('booking/filter-equipment-failed');
  await button(page, 'Try again').click();
  await page.getByRole('checkbox').first().click();
  await look('booking/filter-equipment');

  await button(page, 'Search').click();
  // The period and the one checked box make two. The "L" typed earlier was never turned into a
  // chosen place.
  await expect(button(page, 'Filter stations, 2 applied')).toBeVisible();
  await look('booking/map');
  await pressPin(page, pinOf(LANTERN_SQUARE), 'Clear filters');
  await look('booking/map-no-match');
});

// Each tenant needs its own describe, because the tenant is set for a whole group of tours.
for (const tenant of ['harbour', 'summit']) {
  tour.describe(() => {
    tour.use({ tenant });

    tour(`a return station in ${tenant}`, async ({ page, sandbox: { world }, look }) => {
      await enter(page, world);
      await button(page, 'Book at a station').click();
      await pressPin(page, pinOf(LANTERN_SQUARE), 'Choose a Destination');
      await look(`booking/return-areas-${tenant}`);
      // Counts from zero, so this is the third area, and the tenant must offer at least three.
      await page.getByRole('radio').nth(2).click();
      await button(page, 'Next').click();
      await see(page, 'Set Station');
      // Asks again until the map has settled. Pressing a pin while the map still moves could miss
      // it.
      await expect.poll(() => page.evaluate(showsArea)).toBe(true);
      // Just one tenant gets a station chosen here, so the two looks show the screen with and
      // without a selection.
      if (tenant === 'harbour') await pressPin(page, pinOf(LINDMERE), /^Garnet Street/);
      await reachSideButtons(page);
      await look(`booking/return-station-${tenant}`);
    });
  });
}
