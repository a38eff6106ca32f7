/*
 * Follows station bookings from the first notice through check-in to the running ride, for a
 * single car, a van with a charging cable, and groups. The tours write bookings into the sandbox
 * world for the rider who has just signed in, then open "Book at a station" to see what the app
 * makes of them. Where the page was already showing an older state, a reload comes in between. The
 * rider stands at Lantern Square unless a tour moves them or takes the location away.
 */
import { addBookings, VAN } from '../../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../../sandbox/bookings/handOver.ts';
import { LANTERN_SQUARE, placeOf } from '../booking.ts';
import { button, pressAll } from '../page.ts';
import { enter } from '../stations.ts';
import { see, seeAlert } from './bookingSteps.ts';
import { putSheetAway, reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

const LINDMERE = 31;

tour.use({ permissions: ['geolocation'], geolocation: placeOf(LANTERN_SQUARE) });

tour('a booking comes due', async ({ page, sandbox: { world }, look }) => {
  const rider = await enter(page, world);
  // 23.9 hours are 1434 minutes, six short of a full day. The booking is close enough for a
  // notice, but its check-in isn't what the app shows yet.
  addBookings(world, rider, { inMinutes: 23.9 * 60 });
  await page.reload();
  await button(page, 'Book at a station').click();
  await see(page, 'Upcoming Ride');
  await look('pick-up/notice');

  // Without inMinutes the booking is due at once, as the wait for an enabled "Check in" confirms.
  // The first booking stays in the world beside it.
  addBookings(world, rider);
  await page.reload();
  await button(page, 'Book at a station').click();
  await expect(button(page, 'Check in')).toBeEnabled();
  await reachSideButtons(page);
  await look('pick-up/dialog');
  await button(page, 'Cancel Ride').click();
  await seeAlert(page);
  await look('pick-up/cancel');
  // Declining keeps the booking, which the next step needs: there has to be a sheet left to put
  // away.
  await button(page, 'NO').click();
  await putSheetAway(page, 'City car');
  // Waits until the button has left the page, so that the look doesn't catch the sheet on its way
  // out.
  await expect(button(page, 'Cancel Ride')).toHaveCount(0);
  await look('pick-up/put-away');
});

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('a check-in that has to wait', async ({ page, context, sandbox: { world }, look }) => {
    const { latitude, longitude } = placeOf(LANTERN_SQUARE);
    // A hundredth of a degree of latitude is about 1.1 kilometres, enough to be too far away for
    // the check-in. The move comes before the rider enters, so the app starts with it.
    await context.setGeolocation({ latitude: latitude + 0.01, longitude });
    // The rider has signed in by the time the booking is added, because arguments are worked out
    // before the call. The booking is there before "Book at a station" is pressed.
    addBookings(world, await enter(page, world));
    await button(page, 'Book at a station').click();
    await see(page, 'Come closer to check in.');
    await look('pick-up/too-far');
    await context.clearPermissions();
    world.settings.set('rental', { forceGPS: true });
    // The permission and the setting both changed under the open page, so the app is started again
    // to meet the two together.
    await page.reload();
    await button(page, 'Book at a station').click();
    await see(page, 'Turn on your location to check in.');
    await look('pick-up/no-location');
    await pressAll(page, 'Menu', 'Rides');
    await see(page, 'Turn on your location to check in.');
    await look('pick-up/card');
  });

  tour('a car, step by step', async ({ page, sandbox: { world }, look }) => {
    const [car] = addBookings(world, await enter(page, world), { endBranchId: LINDMERE });
    await button(page, 'Book at a station').click();
    await expect(button(page, 'Check in')).toBeEnabled();
    await look('pick-up/dialog-one-way');
    await button(page, 'Check in').click();
    await see(page, 'Scan to Start');
    await reachSideButtons(page);
    await look('pick-up/start');
    await button(page, 'Scan to Start').click();
    await see(page, 'Credit Card Deposit');
    await look('pick-up/deposit');
    await pressAll(page, 'OK', 'Enter code instead');
    // The code is the vehicle's id with a zero in front: vehicle 512 is typed as 0512.
    await page.getByRole('textbox', { name: 'Enter code' }).fill(`0${car.vehicleId}`);
    await button(page, 'Not set up').click();
    await seeAlert(page);
    await look('pick-up/face-not-set-up');
    await button(page, 'Cancel').click();
    await look('pick-up/face');
  });

  tour('a ride that ends elsewhere', async ({ page, sandbox: { world }, look }) => {
    const rider = await enter(page, world);
    const [car] = addBookings(world, rider, { endBranchId: LINDMERE });
    // Starts the ride directly in the world, without check-in, deposit or code. The reload after
    // it makes the app find a ride that is already running.
    world.use(createHandOver).pickUp(rider, car.id);
    await page.reload();
    await see(page, 'Bring the vehicle here to end your ride.');
    await reachSideButtons(page);
    await look('pick-up/riding-away');
  });

  tour('a van and its cable', async ({ page, sandbox: { world }, look }) => {
    addBookings(world, await enter(page, world), { vehicleCategoryId: VAN });
    // Pressed strictly in this order, since each button appears only as a result of the one before
    // it.
    await pressAll(page, 'Book at a station', 'Check in', 'Scan to Start', 'Close');
    await see(page, 'Unplug the Charger');
    await see(page, 'OK');
    await look('pick-up/unplug');
    await button(page, 'OK').click();
    await see(page, 'Lock the car');
    await look('pick-up/riding');
    await button(page, 'Stop Rental').click();
    await see(page, 'Charging');
    await look('pick-up/charging');
    await button(page, 'Start').click();
    await see(page, 'Charging Card');
    await look('pick-up/charging-card');
    await button(page, 'Next').click();
    await look('pick-up/charging-cable');
    await button(page, 'Next').click();
    await expect(button(page, 'Done')).toBeVisible();
    await look('pick-up/charging-card-back');
    await button(page, 'Done').click();
    await see(page, 'Good to Go');
    await look('pick-up/charging-done');
  });

  tour('a group', async ({ page, sandbox: { world }, look }) => {
    addBookings(world, await enter(page, world), { count: 3, endBranchId: LINDMERE });
    await button(page, 'Book at a station').click();
    // A group's button reads "Check In", while that of a single booking reads "Check in".
    await expect(button(page, 'Check In')).toBeEnabled();
    await reachSideButtons(page);
    await look('pick-up/group');
    await button(page, 'Check In').click();
    // The change from "Check In" to "Check Out" is the sign that the group's rides have started.
    await expect(button(page, 'Check Out')).toBeEnabled();
    await look('pick-up/group-riding');
  });

  tour('a group that returns apart', async ({ page, sandbox: { world }, look }) => {
    const rider = await enter(page, world);
    // Only the start of the first booking is kept, as a number of milliseconds, to line up the
    // third booking with the pair.
    const [{ start }] = addBookings(world, rider, { count: 2, endBranchId: LINDMERE });
    const startTime = new Date(start).toISOString();
    // 26 hours are 93,600,000 milliseconds, so the van goes back on a later day than the one it
    // was picked up on.
    const endTime = new Date(start + 26 * 3_600_000).toISOString();
    // Shares its start with the other two but has its own end and no branch to end at, which gives
    // one pick-up with separate returns.
    addBookings(world, rider, { vehicleCategoryId: VAN, startTime, endTime });
    await button(page, 'Book at a station').click();
    await expect(button(page, 'Check In')).toBeEnabled();
    await reachSideButtons(page);
    await look('pick-up/group-returns');
  });
});
