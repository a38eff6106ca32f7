/*
 * Stretches the names of vehicles, categories, stations and streets in the backend's answers, then
 * walks through the map, the lists and a station booking to look at screens whose texts hardly
 * fit. One hook puts the rewriting on the page before a tour starts and another takes it off
 * afterwards, so the tours only navigate, wait and look. Bookings and rides are written straight
 * into the sandbox world, and the app has to load again before it can show them.
 */
import { addBookings } from '../../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../../sandbox/bookings/handOver.ts';
import { dockingStationsOf } from '../../sandbox/stations/docks.ts';
import { RIDER_WITH_HISTORY } from '../../sandbox/stations/samples.ts';
import { LANTERN_SQUARE, openStation, placeOf } from '../booking.ts';
import { button, follow, pressAll, shown } from '../page.ts';
import { enter, pressPin } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide } from '../street.ts';
import { passCalendar, see, showList, travelPersonally } from './bookingSteps.ts';
import { choose, inTheCentre, reachSideButtons, riderFor } from './street.ts';
import { expect, tour } from './tour.ts';

const LINDMERE = 31;
const PLACE = 'Erzherzog-Maximilian-Promenade at the Old Observatory';

/** Makes names longer in the backend's answers, because all sandboxes share the same city. */
const longer: [RegExp, string][] = [
  [/"(Plover|Skipper|Finch|Otter|Badger) (\d+)"/g, '"$1 Grand Tourer Long Range $2"'],
  [
    /"name":"(Moped scooter|Kick scooter|Bike|City car|Van|Moped|Tretroller|Fahrrad|Stadtauto|Transporter)"/g,
    '"name":"$1 with roof rack and tow bar"',
  ],
  [/"(name|publicName)":"(Lantern Square|Old Bridge)/g, `"$1":"$2, ${PLACE}`],
  [/"(street|address|startAddress|endAddress)":"/g, '"$1":"Erzherzog-Maximilian-von-Wolkenstein-'],
  [
    /"description":"(End your ride by|Beende)/g,
    `"description":"${PLACE}, between the market hall and the ferry. $1`,
  ],
];

/** On the card of a past ride, a vehicle's label is cut after one line. */
const label = { except: [/^cut: "\w+ Grand Tourer/] };

tour.use({ ...inTheCentre, tenant: 'harbour' });

tour.beforeEach(async ({ page, sandbox: { world } }) => {
  world.settings.set('vehicles', { identifier: 'NAME+LICENSE_PLATE' });
  // The route has to stand before a tour opens the app, or the first answers would arrive with
  // their short names. It rewrites only requests whose address contains /core/.
  await page.route('**/core/**', async (route) => {
    const response = await route.fetch();
    // The pairs run in order on the raw text, each on the result of the one before. "Plover 12"
    // turns into "Plover Grand Tourer Long Range 12", and "name":"Van" into "name":"Van with roof
    // rack and tow bar". The quotes are matched and put back, so the text stays valid JSON.
    const body = longer.reduce((text, pair) => text.replace(...pair), await response.text());
    // Passing the fetched response along keeps its status and headers, so failures from the
    // backend still reach the app as failures.
    await route.fulfill({ response, body });
  });
});

// A request can still be in the handler when the tour ends and the page closes. With ignoreErrors,
// what such a handler throws then doesn't fail a tour that has passed.
tour.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }));

tour('long names in the street', async ({ page, sandbox: { url, world }, look }) => {
  await enter(page, world, riderFor(world, 'owner of a business'));
  // This fetch runs in the test process and not in the page, so the route above doesn't touch its
  // answer.
  const zones: Record<string, number[]> = await (await fetch(`${url}/sandbox/city`)).json();
  await pressPin(page, zones.discount ?? [], 'Discount zone');
  await look('long/zone');
  const [dock] = dockingStationsOf(world);
  await pressPin(page, dock?.position.coordinates ?? [], 'Select vehicle');
  await see(page, /€0\.50/);
  await reachSideButtons(page);
  await look('long/dock');
  // Matches a text that ends in a number in brackets, such as "Moped (3)". Several may match, and
  // a click on more than one element would fail, hence the first.
  await shown(page, / \(\d+\)$/)
    .first()
    .click();
  // These words come from the rewriting above, so the wait also shows that the dock's list was
  // built from changed answers.
  await expect(button(page, /Grand Tourer/).first()).toBeVisible();
  await look('long/dock-vehicles');
  await page.goto('/');
  await expect(button(page, 'Menu')).toBeVisible();
  await choose(page, world, CATEGORY.moped);
  await expect(button(page, 'Reservation')).toBeVisible();
  await look('long/vehicle');
  await pressAll(page, 'Reservation');
  await expect(button(page, 'Rent')).toBeVisible();
  await look('long/reserved');
  await pressAll(page, 'Rent');
  await expect(button(page, 'Tailbox')).toBeVisible();
  await look('long/riding');
});

tour('long names of several rides', async ({ page, sandbox: { world }, look }) => {
  // The rides have to run before the rider enters, so that the app finds them on its first load.
  // The list of free vehicles is read once, so starting the first ride doesn't shift the pick of
  // the second.
  for (const id of freeVehicles(world, CATEGORY.kickScooter).slice(0, 2)) parkedRide(world, id);
  await enter(page, world);
  await expect(button(page, 'Check Out')).toBeVisible();
  await look('long/several');
  await reachSideButtons(page);
  await pressAll(page, 'Check Out');
  await expect(button(page, 'Close')).toBeVisible();
  await look('long/several-check-out');
});

tour('long names in the lists', async ({ page, sandbox: { world }, look }) => {
  await enter(
    page,
    world,
    world.sampleRiders.find(({ email }) => email === RIDER_WITH_HISTORY),
  );
  await follow(page, 'bookings?rideType=pastRides');
  const ride = page.getByTestId(/^ride /).first();
  await expect(ride).toBeVisible();
  await look('long/past', label);
  await ride.click();
  await see(page, 'Download Invoice');
  await look('long/details', label);
  await pressAll(page, 'Back');
  await showList(page, 'Upcoming Rides');
  await see(page, 'Edit');
  await look('long/upcoming');
});

tour.describe(() => {
  // Counts for this block only; the tours above keep the position that the file sets for them.
  tour.use({ geolocation: placeOf(LANTERN_SQUARE) });

  tour('long names at a station', async ({ page, sandbox: { world }, look }) => {
    const rider = await enter(page, world);
    await openStation(page, LANTERN_SQUARE);
    await passCalendar(page, 1, 2);
    await travelPersonally(page);
    await expect(button(page, 'Select').first()).toBeVisible();
    await look('long/categories');
    await button(page, 'Select').first().click();
    await see(page, 'FEATURES');
    await look('long/features');

    // The booking goes into the world without the app's knowledge, so the page is opened anew
    // before the tour looks for it.
    const [booking] = addBookings(world, rider, { endBranchId: LINDMERE });
    await page.goto('/');
    await pressAll(page, 'Book at a station');
    await expect(button(page, 'Check in')).toBeEnabled();
    await look('long/pick-up');
    await pressAll(page, 'Check in');
    await see(page, 'Scan to Start');
    await reachSideButtons(page);
    await look('long/start');
    // Hands the car over directly in the world instead of going through the steps behind "Scan to
    // Start". The reload must come after it, because the open page still shows the booking as
    // waiting.
    world.use(createHandOver).pickUp(rider, booking.id);
    await page.reload();
    await expect(button(page, 'Lock the car')).toBeVisible();
    await reachSideButtons(page);
    await look('long/car');
  });
});
