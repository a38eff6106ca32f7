/*
 * Pictures the sheets that accompany a ride or a booking: a car, kick scooters, a vehicle with a
 * dock, and bookings that end at another station. Rides and bookings are mostly created in the
 * sandbox and not by pressing through the app. Where that happens while the page is already open,
 * a reload follows so that the sheet shows them. Between pictures, the tours also call
 * `reachSideButtons` while a sheet is up.
 */
import { addBookings, LANTERN_SQUARE } from '../../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../../sandbox/bookings/handOver.ts';
import { stationOf } from '../../sandbox/bookings/stations.ts';
import { createCity } from '../../sandbox/city/city.ts';
import { button, pressAll } from '../page.ts';
import { enter } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide, sampleRider } from '../street.ts';
import { dispatch } from './account.ts';
import { choose, inTheCentre, reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

// Spreads the shared options into one object with the tenant, so both hold for each tour in this
// file.
tour.use({ ...inTheCentre, tenant: 'harbour' });

tour('a car: cancelling, and its ride', async ({ page, sandbox: { world }, look }) => {
  // Set before the rider enters, so that the app already knows the limit when the cancellation
  // below leads on to the reasons.
  world.settings.set('rental', { cancelReservationFeedbackMaxDistance: 5000 });
  await enter(page, world);
  await choose(page, world, CATEGORY.cityCar);
  await expect(button(page, 'Reservation')).toBeVisible();
  await look('ride/vehicle');
  await pressAll(page, 'Reservation', 'Cancel reservation');
  await expect(button(page, 'Yes')).toBeVisible();
  await look('ride/cancel');
  await pressAll(page, 'Yes');
  await page.getByRole('checkbox').first().click();
  await look('ride/cancel-reasons');
  await pressAll(page, 'Done', 'Reservation', 'Rent');
  await expect(button(page, 'Lock the car')).toBeEnabled();
  await look('ride/car');
  await reachSideButtons(page);
  // The swipe is done by hand in three parts, hover, press and move, so that the picture can be
  // taken while the mouse button is still down. A finished drag would show only its result.
  await button(page, 'Lock the car').hover();
  await page.mouse.down();
  // The pointer stays on the button's vertical middle: with y = 600 and height = 56 it moves along
  // y = 628. Without a box, both values fall back to 0.
  const { y = 0, height = 0 } = (await button(page, 'Lock the car').boundingBox()) ?? {};
  // Eight steps send movements in between, as a finger would, instead of one jump to x = 160.
  await page.mouse.move(160, y + height / 2, { steps: 8 });
  await look('ride/car-mid-swipe');
  await page.mouse.up();
  // Finds the collapsed section by its state and not by its name. Playwright refuses to click when
  // several elements match, so this needs exactly one collapsed button on the screen.
  await page.getByRole('button', { expanded: false }).click();
  await look('ride/car-parking-info');
  await reachSideButtons(page);
  await pressAll(page, 'Stop Rental');
  await expect(button(page, 'Just park')).toBeVisible();
  await look('ride/end-question');
});

tour('one kick scooter, then four', async ({ page, sandbox: { world }, look }) => {
  // Four ids at most: from [3, 8, 9, 12], `first` is 3 and `others` is [8, 9, 12]. The first ride
  // is pictured alone, then the other three join it.
  const [first = 0, ...others] = freeVehicles(world, CATEGORY.kickScooter).slice(0, 4);
  parkedRide(world, first);
  await enter(page, world);
  await expect(button(page, 'Add vehicles')).toBeVisible();
  await look('ride/kick-scooter');
  await reachSideButtons(page);
  for (const id of others) parkedRide(world, id);
  // The three rides were added behind the page's back, so it has to load again before it can offer
  // 'Check Out' for the group.
  await page.reload();
  await expect(button(page, 'Check Out')).toBeVisible();
  await look('ride/several');
  await reachSideButtons(page);
  await pressAll(page, 'Parking');
  await expect(button(page, 'Close')).toBeVisible();
  await look('ride/several-parking');
  await pressAll(page, 'Close', 'Check Out');
  await expect(button(page, 'Close')).toBeVisible();
  await look('ride/several-check-out');
});

tour('far from the dock', async ({ page, sandbox: { world }, look }) => {
  const { vehicles } = world.use(createCity);
  const { latitude, longitude } = inTheCentre.geolocation;
  // Of the vehicles near the centre, the first one that has a dock is taken, since only such a
  // vehicle can be far from its dock.
  const docked = vehicles.near(latitude, longitude, 3).find(({ id }) => vehicles.dockOf(id));
  parkedRide(world, docked?.id ?? 0);
  // The order here is longitude, then latitude, the reverse of `near` above. The latitude alone
  // shifts by 0.005 degrees, roughly 550 metres, which is enough for the sheet to ask 'Bring me
  // back'.
  vehicles.place(docked?.id ?? 0, [longitude + 0.01, latitude - 0.005]);
  await enter(page, world);
  await expect(button(page, 'Bring me back')).toBeVisible();
  await look('ride/docked');
  await reachSideButtons(page);
});

tour('far from the return station', async ({ page, sandbox: { world }, look }) => {
  const [booking] = addBookings(world, sampleRider(world), { endBranchId: 31 });
  await enter(page, world);
  await pressAll(page, 'Book at a station');
  await expect(button(page, 'Check in')).toBeVisible();
  await reachSideButtons(page);
  await pressAll(page, 'Check in');
  await expect(button(page, 'Scan to Start')).toBeVisible();
  await look('ride/start-sheet');
  await reachSideButtons(page);
  // The car is handed over in the sandbox, in place of the scan that the sheet asks for. The
  // reload then shows the running ride.
  world.use(createHandOver).pickUp(sampleRider(world), booking.id);
  await page.reload();
  await expect(button(page, 'Lock the car')).toBeVisible();
  await look('ride/far-from-station');
  await reachSideButtons(page);
});

tour('beside the sheet of a group', async ({ page, sandbox: { world }, look }) => {
  // One call books four vehicles together, which makes the sheet of a group appear instead of that
  // of a single booking.
  addBookings(world, sampleRider(world), { count: 4, endBranchId: 31 });
  await enter(page, world);
  await pressAll(page, 'Book at a station');
  await expect(button(page, 'Check In')).toBeVisible();
  await look('ride/group-sheet');
  await reachSideButtons(page);
  // In the app, the steps of a booking cover this header of the map, so the tour opens it by an action.
  await dispatch(page, { type: '[MAP] open booking dialog', payload: stationOf(LANTERN_SQUARE) });
  await expect(page.getByRole('heading', { name: 'Lantern Square station' })).toBeVisible();
  await look('map/station-header');
  await reachSideButtons(page);
});
