/*
 * Pictures the lists of rides: past, canceled, upcoming and active, each also in states such as
 * empty, loading or failed. One tour uses a rider who already has a history, the other starts with
 * none and builds bookings in the sandbox as it goes. Standing answers are laid over the sandbox
 * for the loading and failing states, so they have to be cleared, or come last, where later steps
 * need real data.
 */
import { addBookings } from '../../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../../sandbox/bookings/handOver.ts';
import { RIDER_WITH_HISTORY } from '../../sandbox/stations/samples.ts';
import { button, pressAll } from '../page.ts';
import { enter } from '../stations.ts';
import { pressDay, see, seeWaiting, showList } from './bookingSteps.ts';
import { expect, tour } from './tour.ts';

tour('a long history', async ({ page, sandbox: { world }, look }) => {
  const hanna = world.sampleRiders.find(({ email }) => email === RIDER_WITH_HISTORY);
  await enter(page, world, hanna);
  await pressAll(page, 'Menu', 'Rides');
  await button(page, 'Choose a list').click();
  await look('rides/choice');
  await page.getByRole('radio', { name: 'Past Rides' }).click();
  // No radio button left means that the choice of lists has closed, so it does not cover the
  // picture of the past rides.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await look('rides/past');
  await page
    .getByTestId(/^ride /)
    .first()
    .click();
  await see(page, 'Download Invoice');
  await look('rides/details');
  await button(page, 'Back').click();
  await showList(page, 'Canceled Rides');
  await see(page, 'Canceled');
  await look('rides/canceled');
  await showList(page, 'Upcoming Rides');
  await see(page, 'Edit');
  await look('rides/upcoming');

  const body = { errorCode: 'B410', userMessage: 'This booking can not be canceled any more.' };
  // The star stands for the booking's id, so whichever booking the page offers first is refused
  // with a 409 and the message above.
  world.answers.arrange({ method: 'DELETE', path: '/bookings/*', status: 409, body });
  await pressAll(page, 'Cancel', 'YES', 'OK');
  await see(page, 'Try again');
  await look('rides/not-canceled');
});

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('a first booking, one way', async ({ page, sandbox: { world }, look }) => {
    const rider = await enter(page, world, world.sampleRiders[1]);
    await pressAll(page, 'Menu', 'Rides');
    await see(page, "It looks like you haven't tried out our service yet.");
    await look('rides/empty');
    // For any number of requests, because the map below sends the same one.
    world.answers.arrange({ path: '/bookings', hang: true, times: 0 });
    await showList(page, 'Active Ride');
    await seeWaiting(page);
    await look('rides/loading');
    // The hanging answer has no limit of its own. Left in place, it would keep the lists of
    // bookings below loading as well.
    world.answers.clear();

    // Two bookings with different fates: this one is checked in and then picked up, so it becomes
    // the active ride. The one added after it starts in 6 * 24 * 60 = 8640 minutes, six days
    // ahead, and stays in the upcoming list.
    const [running] = addBookings(world, rider, { endBranchId: 31 });
    world.use(createHandOver).checkIn(rider, running.id);
    world.use(createHandOver).pickUp(rider, running.id);
    addBookings(world, rider, { inMinutes: 6 * 24 * 60, endBranchId: 31 });
    await page.goto('/bookings?rideType=upcomingRides');
    await see(page, 'Edit');
    await look('rides/upcoming-one-way');
    await showList(page, 'Active Ride');
    await expect(button(page, 'Extend')).toBeEnabled();
    await look('rides/active');
    await button(page, 'Extend').click();
    await pressDay(page, 2);
    await see(page, 'Return time');
    await look('rides/extend');

    // The list of past rides depends on the rentals, so failing this path is enough to bring up
    // 'Try again' there.
    world.answers.arrange({ path: '/rentals', status: 500, body: {}, times: 0 });
    await page.goto('/bookings?rideType=pastRides');
    await see(page, 'Try again');
    await look('rides/failed');
  });
});
