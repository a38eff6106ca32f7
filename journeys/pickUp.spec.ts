/*
 * Drives the web app in a browser through picking up and returning vehicles, against a sandbox
 * that the tests also read and steer directly. Bookings are made on the app's screens or, where
 * the booking itself isn't the subject, put into the sandbox by `addBookings`. Whether a check-in
 * is possible depends on the sandbox's clock and the browser's position, which the tests move
 * separately. Results are checked on the page and in the sandbox, where `posts` gives the requests
 * in the order in which they were recorded.
 */
import type { Page } from '@playwright/test';
import { createBookings, type HeldBooking } from '../sandbox/bookings/bookings.ts';
import { addBookings, VAN } from '../sandbox/bookings/due.fixture.ts';
import { stationOf } from '../sandbox/bookings/stations.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import type { World } from '../sandbox/world.ts';
import * as booking from './booking.ts';
import { expect, test } from './fixtures.ts';
import { button, pressAll, shown } from './page.ts';
import { enter, pinOf, pressPin } from './stations.ts';
import { roundOfPolls } from './time.ts';

const LINDMERE = 31;
/** Beside Lantern Square. */
const ORCHARD_PARK = 28;
const station = booking.placeOf(booking.LANTERN_SQUARE);
/**
 * A degree of latitude is about 111,190 metres, so `north(400)` adds roughly 0.0036 degrees and
 * leaves the longitude as it is.
 */
const north = (metres: number) => ({ ...station, latitude: station.latitude + metres / 111_190 });

// The browser begins at the station with its position allowed. Tests that need a distance or a
// refusal change this themselves.
test.use({ tenant: 'harbour', permissions: ['geolocation'], geolocation: station });

/**
 * The `$` belongs to `rentals` alone: `/bookings/7/check-in` is kept, `/rentals` too, but
 * `/rentals/7` is not.
 */
const posts = (world: World) =>
  world.record
    .list({ method: 'POST' })
    .flatMap(({ path }) => (/^\/(bookings|rentals$)/.test(path) ? [path] : []));

/**
 * Enters the vehicle's code by hand in place of the camera. The code is the id with a zero before
 * it: 12 is typed as `012`.
 */
const scan = async (page: Page, { vehicleId }: HeldBooking) => {
  await button(page, 'Enter code instead').click();
  await page.getByRole('textbox', { name: 'Enter code' }).fill(`0${vehicleId}`);
};

test('beside the selected pin, a touch chooses the return station under the finger', async ({
  page,
  sandbox: { world },
}) => {
  await enter(page, world);
  await button(page, 'Book at a station').click();
  await pressPin(page, [station.longitude, station.latitude], 'Choose a Destination');
  await page.getByRole('radio', { name: 'Arvenholm' }).click();
  await button(page, 'Next').click();
  const { position, contactInfo } = stationOf(ORCHARD_PARK);
  // The map moves by itself after the choice of a destination, so the whole step is repeated, with
  // the pin's place on the screen worked out anew. The inner limit of 2 seconds leaves time for
  // several tries.
  await expect(async () => {
    // Gives false while the map moves or is zoomed in to 11 or more, otherwise the station's place
    // in pixels. `project` counts from the map's corner and the mouse from the window's, so the
    // map must begin at the window's top left.
    const pin = await page.evaluate(async ([lng = 0, lat = 0]) => {
      const map = await window.probe.map;
      return map.getZoom() < 11 && !map.isMoving() && map.project({ lng, lat });
    }, position.coordinates);
    // The error only makes `toPass` try again.
    if (!pin) throw new Error('The map is still on its way');
    await page.mouse.click(pin.x, pin.y);
    const street = String(contactInfo?.address?.street);
    await expect(shown(page, street)).toBeVisible({ timeout: 2000 });
  }).toPass({ timeout: 30_000 });
});

test('a rider takes a van from one station to another and downloads the invoice', async ({
  page,
  context,
  sandbox,
}) => {
  const { world } = sandbox;
  world.settings.set('rental', { takePhotoAfterRental: false });
  // Installed before `enter`, so that the page's timers run on this clock from the start. Both
  // tests that call `roundOfPolls` do this.
  await page.clock.install();
  const rider = await enter(page, world);

  await button(page, 'Book at a station').click();
  await pressPin(page, [station.longitude, station.latitude], 'Choose a Destination');
  await page.getByRole('radio', { name: 'Lindmere' }).click();
  await button(page, 'Next').click();
  const goal = booking.placeOf(LINDMERE);
  // The pin is pressed again if the button doesn't become enabled within 2 seconds.
  await expect(async () => {
    await pressPin(page, [goal.longitude, goal.latitude], 'Set Station');
    await expect(button(page, 'Set Station')).toBeEnabled({ timeout: 2000 });
  }).toPass();
  await button(page, 'Set Station').click();
  const day = await booking.dayAhead(page, 2);
  await booking.chooseWindow(page, [day, '10:00'], [day, '13:00']);
  await booking.card(page, 'Van').getByRole('button', { name: 'Select' }).click();
  await expect(shown(page, 'FEATURES')).toBeVisible();
  await button(page, 'Next').click();
  await expect(shown(page, 'Child seat')).toBeVisible();
  await button(page, 'Next').click();
  await button(page, 'Confirm').click();
  await expect(shown(page, 'You have successfully booked')).toBeVisible();
  // Waits for the request itself and checks that the start and the goal were sent as two different
  // stations.
  const { body } = await world.record.until({ method: 'POST', path: '/bookings' });
  expect(body).toMatchObject({ branchId: booking.LANTERN_SQUARE, endBranchId: LINDMERE });
  const [van] = world.use(createBookings).heldBy(rider);
  if (!van) throw new Error('No booking');

  // The booking begins, and the phone doesn't give its position.
  world.clock.advance(van.start - world.clock.now());
  // The setting is changed before the page is loaded again below. Together with the missing
  // permission, it must keep the button disabled.
  world.settings.set('rental', { forceGPS: true });
  await context.clearPermissions();
  await page.goto('/');
  await button(page, 'Book at a station').click();
  await expect(button(page, 'Check in')).toBeVisible();
  // The second look comes after a round of polls, to show that the button stays disabled once
  // fresh answers have arrived.
  await roundOfPolls(page, world);
  await expect(button(page, 'Check in')).toBeDisabled();
  await context.grantPermissions(['geolocation']);
  // At 400 metres this check-in must succeed, while the tests below start at 600 and 700 metres as
  // too far away.
  await context.setGeolocation(north(400));
  await button(page, 'Turn on your location to check in.').click();
  // Two quick clicks must cause one check-in. The exact list of requests below would show a second
  // one.
  await button(page, 'Check in').dblclick();
  await expect(button(page, 'Scan to Start')).toBeVisible();

  // The check-in must outlast a reload, so the app has to learn of it from the sandbox.
  await page.reload();
  await button(page, 'Book at a station').click();
  await button(page, 'Scan to Start').click();
  await button(page, 'Enter code instead').click();
  await page.getByRole('textbox', { name: 'Enter code' }).fill('1001');
  await expect(page.getByRole('alertdialog')).toContainText('Wrong code');
  await button(page, 'OK').click();
  await scan(page, van);
  await expect(shown(page, 'Credit Card Deposit')).toBeVisible();
  await button(page, 'OK').click();
  await expect(button(page, 'Lock the car')).toBeVisible();
  await expect(shown(page, 'Bring the vehicle here to end your ride.')).toBeVisible();
  // Booking, check-in and start, once each and in this order. The wrong code has added no request
  // to the list.
  expect(posts(world)).toEqual([
    '/bookings',
    `/bookings/${van.id}/check-in`,
    `/bookings/${van.id}`,
  ]);

  // The list of running rides names the station in Lindmere, not the one where it began.
  await page.goto('/bookings');
  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name: 'Active Ride' }).click();
  await expect(button(page, 'Extend')).toBeEnabled();
  const street = stationOf(LINDMERE).contactInfo?.address?.street ?? '';
  await expect(shown(page, street)).toBeVisible();
  await button(page, 'Close').click();
  // So does the map after the reload.
  await expect.poll(() => pinOf(page, 'rentalStations', LINDMERE)).toBeTruthy();

  world.clock.advance(120_000);
  // The rider has to be at the goal before the ride is ended, since the vehicle is due at Lindmere
  // and not where it was picked up.
  await context.setGeolocation(goal);
  // The names follow the screens of the return, so their order matters. `Next` stands twice
  // because two screens in a row have such a button.
  for (const name of ['Stop Rental', 'Start', 'Next', 'Next', 'Done', 'End Rental']) {
    await button(page, name).click();
  }
  await expect(shown(page, 'Rate your ride')).toBeVisible();

  await page.goto('/bookings');
  await page.getByTestId(/^ride /).click();
  // The wait begins before the click, as a fast response could otherwise be missed. It listens on
  // the whole context, which also covers a document opened in another tab.
  const document = context.waitForEvent('response', (each) => each.url().endsWith('.pdf'));
  await button(page, 'Download Invoice').click();
  expect((await document).headers()['content-type']).toBe('application/pdf');
});

test('a rider picks up a van at their own pin and returns it there', async ({
  page,
  context,
  sandbox: { world },
}) => {
  world.settings.set('rental', { takePhotoAfterRental: false });
  // Too far from any station to check in there.
  await context.setGeolocation(north(700));
  const rider = await enter(page, world);
  await button(page, 'Book at a station').click();
  await button(page, 'Set Custom Location').click();
  // `Done` is clicked again until the schedule appears, with 3 seconds for each try.
  await expect(async () => {
    await button(page, 'Done').click();
    await expect(shown(page, 'Schedule your booking')).toBeVisible({ timeout: 3000 });
  }).toPass();
  const day = await booking.dayAhead(page, 2);
  await booking.chooseWindow(page, [day, '10:00'], [day, '13:00']);
  await booking.card(page, 'Van').getByRole('button', { name: 'Select' }).click();
  await pressAll(page, 'Next', 'Next');
  // The title's parent element holds the place as well. It shows that the pin also became the
  // place of return, though none was chosen.
  await expect(shown(page, /^RETURN/).locator('..')).toContainText('Set Custom Location');
  await button(page, 'Confirm').click();
  await expect(shown(page, 'You have successfully booked')).toBeVisible();
  const [van] = world.use(createBookings).heldBy(rider);
  if (!van?.pin) throw new Error('No booking at a pin');

  // Moves the sandbox's clock by the difference, so that it stands exactly at the start of the
  // booking.
  world.clock.advance(van.start - world.clock.now());
  await page.goto('/');
  await button(page, 'Book at a station').click();
  await expect(shown(page, 'Set Custom Location')).toBeVisible();
  await pressAll(page, 'Check in', 'Scan to Start');
  await scan(page, van);
  await button(page, 'OK').click();
  await expect(button(page, 'Stop Rental')).toBeEnabled();

  world.clock.advance(120_000);
  await pressAll(page, 'Stop Rental', 'Start', 'Next', 'Next', 'Done', 'End Rental');
  await expect(shown(page, 'Rate your ride')).toBeVisible();
});

test('a rider with vans due at two stations picks up the second while riding the first', async ({
  page,
  context,
  sandbox: { world },
}) => {
  const rider = await enter(page, world);
  const ORCHARD_PARK = 28;
  const [near] = addBookings(world, rider, { vehicleCategoryId: VAN });
  // The second booking gets the start of the first, so both are due at the same time and only the
  // place tells them apart.
  const startTime = new Date(near.start).toISOString();
  const there = { branchId: ORCHARD_PARK, vehicleCategoryId: VAN, startTime };
  const [far] = addBookings(world, rider, there);
  await button(page, 'Book at a station').click();
  await pressAll(page, 'Check in', 'Scan to Start');
  await scan(page, near);
  await button(page, 'OK').click();
  await expect(button(page, 'Lock the car')).toBeVisible();

  // After a restart, the map shows the street's vehicles instead of the stations.
  await page.goto('/');
  await pressAll(page, 'Menu', 'Rides');
  await expect(shown(page, /^Come closer/)).toBeVisible();
  // The rider still stands at the first station, so the second vehicle must stay out of reach even
  // though its booking is due.
  await expect(button(page, 'Check in')).toBeDisabled();
  // The new position alone must enable the check-in, as the page isn't loaded again.
  await context.setGeolocation(booking.placeOf(ORCHARD_PARK));
  await pressAll(page, 'Check in', 'Scan to Start');
  await scan(page, far);
  await button(page, 'OK').click();
  await expect(button(page, 'Check Out')).toBeEnabled();
  // The expected order is check-in and start of the near van, then the same for the far one. There
  // is no `/bookings` among them because the sandbox made both bookings itself.
  expect(posts(world)).toEqual(
    [near, far].flatMap(({ id }) => [`/bookings/${id}/check-in`, `/bookings/${id}`]),
  );
});

test('a rider checks in a group of four once they are near, and the one that was refused later', async ({
  page,
  context,
  sandbox: { world },
}) => {
  await context.setGeolocation(north(600));
  await page.clock.install();
  const rider = await enter(page, world);
  const group = addBookings(world, rider, { count: 4 });
  const paths = group.map(({ id }) => `/bookings/${id}`);
  const body = { errorCode: 'R302', userMessage: 'This vehicle is not back yet.' };
  // Arranged before the check-in, for the last of the four vehicles. The same request has to
  // succeed at the end of the test, so this answer must not outlast the first try.
  world.answers.arrange({ method: 'POST', path: paths[3] ?? '', status: 409, body });
  await button(page, 'Book at a station').click();
  await expect(shown(page, 'PICK-UP & RETURN')).toBeVisible();
  await expect(shown(page, 'Come closer to check in.')).toBeVisible();
  await roundOfPolls(page, world);
  await expect(button(page, 'Check In')).toBeDisabled();

  await context.setGeolocation(north(100));
  // The double click must still send one request for each vehicle.
  await button(page, 'Check In').dblclick();
  await expect(page.getByRole('alertdialog')).toContainText(body.userMessage);
  await button(page, 'OK').click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(button(page, 'Check Out')).toBeEnabled();
  // With no progress shown any more, the requests have been answered and the rides can be counted.
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  // A group is started without separate check-in requests. The refused vehicle is in the list too,
  // as its request was sent.
  expect(posts(world)).toEqual(paths);
  // A function, so that the poll at the end counts anew each time: 3 after the refusal, 4 after
  // the late start.
  const rides = () => world.use(createRentals).of(rider, ['ACTIVE']).length;
  expect(rides()).toBe(3);

  // The refused vehicle is started later from its own card, during the other rides.
  await pressAll(page, 'Menu', 'Rides', 'Check in', 'Scan to Start', 'OK');
  // The last of the group is the refused one, the same as `paths[3]`.
  await scan(page, group.at(-1) ?? group[0]);
  await button(page, 'Recognise').click();
  await expect.poll(rides).toBe(4);
});

test('a rider cancels a due booking on the map; a failed try in the list of rides shows only there', async ({
  page,
  sandbox: { world },
}) => {
  // `enter` is awaited as an argument, so the rider exists before the booking is added.
  const [due] = addBookings(world, await enter(page, world));
  await button(page, 'Book at a station').click();
  await expect(button(page, 'Check in')).toBeEnabled();

  // A swipe puts the sheet away, one touch brings it back.
  await page.getByRole('heading', { name: 'City car' }).hover();
  await page.mouse.down();
  // The steps send moves in between, so the page sees a drag and not a single jump.
  await page.mouse.move(195, 840, { steps: 8 });
  await page.mouse.up();
  await expect(button(page, 'Cancel Ride')).toHaveCount(0);
  // With the sheet away, this touch must only bring it back. The booking can still be cancelled
  // afterwards, so it wasn't checked in.
  await button(page, 'Check in').click();
  await expect(button(page, 'Cancel Ride')).toBeEnabled();

  // Makes a cancellation fail. It is called anew before each try that has to fail, and left out
  // before the one that must succeed.
  const refuse = () =>
    world.answers.arrange({ method: 'DELETE', path: '/bookings/*', status: 500, body: {} });

  refuse();
  await button(page, 'Menu').click();
  await button(page, 'Rides').click();
  await button(page, 'Cancel').click();
  await button(page, 'YES').click();
  await expect(button(page, 'Try again')).toBeEnabled();
  // The first Escape takes away the failed try, the second leads back to the map.
  await page.keyboard.press('Escape');
  await expect(button(page, 'Try again')).toHaveCount(0);
  await page.keyboard.press('Escape');

  // The failure on the map has to appear as its own alert there, after the one in the list is
  // gone.
  refuse();
  await button(page, 'Cancel Ride').click();
  await button(page, 'YES').click();
  await expect(page.getByRole('alertdialog')).toContainText('something went wrong');
  await button(page, 'OK').click();
  // No refusal is arranged this time, so the cancellation goes through.
  await button(page, 'Cancel Ride').click();
  await button(page, 'YES').click();
  await expect(button(page, 'Check in')).toHaveCount(0);
  // The button's disappearance is awaited first. The booking that the sandbox holds is then read
  // directly, to show that more than the page has changed.
  expect(due.state).toBe('CANCELED');
});
