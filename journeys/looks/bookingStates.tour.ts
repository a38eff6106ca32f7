/*
 * Shows rides and bookings in states that an ordinary booking doesn't reach: empty lists, altered
 * rides, a failing page, a running ride being extended, requests that stay open and a position too
 * far away. Each tour first brings about its state, through the sandbox world, a route in the
 * browser or the geolocation, and then opens the screen that depends on it. Where the order is
 * reversed, the page is loaded anew to pick up the change.
 */
import { addBookings } from '../../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../../sandbox/bookings/handOver.ts';
import { RIDER_WITH_HISTORY } from '../../sandbox/stations/samples.ts';
import type { Rental } from '../../src/core/records/rental.ts';
import { LANTERN_SQUARE, openStation, placeOf } from '../booking.ts';
import { button, follow, pressAll, shown } from '../page.ts';
import { enter } from '../stations.ts';
import {
  passCalendar,
  pressDay,
  see,
  seeWaiting,
  showList,
  travelPersonally,
} from './bookingSteps.ts';
import { reachSideButtons } from './street.ts';
import { expect, tour } from './tour.ts';

const LONG_STREET = 'Erzherzog-Maximilian-von-Wolkenstein-Promenade 128';

tour.use({ permissions: ['geolocation'], geolocation: placeOf(LANTERN_SQUARE) });

tour('lists of rides without rows', async ({ page, sandbox: { world }, look }) => {
  // This rider must have no active, upcoming or canceled ride, or the sentences below never
  // appear.
  await enter(page, world, world.sampleRiders[1]);
  await pressAll(page, 'Menu', 'Rides');
  // The key goes into the sentence and the name of the look, the value is the label in the choice
  // of lists. "upcoming" thus leads to "There are no upcoming rides." and "rides/upcoming-empty".
  const lists = { active: 'Active Ride', upcoming: 'Upcoming Rides', canceled: 'Canceled Rides' };
  for (const [word, list] of Object.entries(lists)) {
    await showList(page, list);
    await see(page, `There are no ${word} rides.`);
    await look(`rides/${word}-empty`);
  }
});

tour('unusual rides, and a page that fails', async ({ page, sandbox: { world }, look }) => {
  // Each entry is laid over the ride at the same place in the answer. Fields set to undefined
  // replace the real ones and then vanish when the answer is written as JSON, so the second ride
  // has no end and no invoice.
  const unusual: Partial<Rental>[] = [
    {
      startAddress: `${LONG_STREET}, 1010 Arvenholm`,
      appliedRebates: [
        { type: 'SINGLE_USE_VOUCHER', name: 'A welcome for new neighbours', amountGross: 1.5 },
        { type: 'GEOFENCE_SURCHARGE', amountGross: 2 },
      ],
    },
    { state: 'CANCELLED', endPosition: undefined, endAddress: undefined, invoiceId: undefined },
  ];
  // Registered before the rider enters, so that no list of rides can slip past it.
  await page.route(/\/rentals\?.*page=/, async (route) => {
    const response = await route.fetch();
    // The first page is numbered zero. Later pages fail, while the rides of the first stay on the
    // screen to be opened.
    if (!route.request().url().includes('page=0')) {
      return route.fulfill({ response, status: 500, json: {} });
    }
    const rides: Rental[] = await response.json();
    // Goes over the two unusual entries and not over the rides, so the list has exactly two rows,
    // and further rides are dropped.
    return route.fulfill({ response, json: unusual.map((it, at) => ({ ...rides[at], ...it })) });
  });
  // A locator searches anew at each use, so it can be made before there are any rides. The first
  // is the one with rebates, the last the cancelled one.
  const rides = page.getByTestId(/^ride /);
  await enter(
    page,
    world,
    world.sampleRiders.find(({ email }) => email === RIDER_WITH_HISTORY),
  );
  await follow(page, 'bookings?rideType=pastRides');
  await see(page, 'Try again');
  await look('rides/next-page-failed');
  await rides.first().click();
  await see(page, 'Surcharge');
  await look('rides/details-rebates');
  await button(page, 'Back').click();
  await rides.last().click();
  // Accepts the spelling with one "l" as well as with two.
  await see(page, /^Rental cancell?ed$/);
  await look('rides/details-cancelled');
});

tour('a ride is extended', async ({ page, sandbox: { world }, look }) => {
  const rider = await enter(page, world);
  // Starts right now, so that it can be picked up at once and counts as the active ride.
  const [running] = addBookings(world, rider, { inMinutes: 0 });
  world.use(createHandOver).pickUp(rider, running.id);
  // The booking was made after the rider had entered, so the page is loaded anew to show it.
  await page.goto('/bookings');
  await showList(page, 'Active Ride');
  await button(page, 'Extend').click();
  // One day is enough, since the ride has already begun and just its end is moved.
  await pressDay(page, 2);
  await pressAll(page, 'Next step', 'Confirm');
  await see(page, 'You have successfully edited');
  await look('booking/extended');
});

tour('equipment is on its way', async ({ page, sandbox: { world }, look }) => {
  // In place before the rider enters, so the equipment can't have been loaded by the time the tab
  // opens.
  world.answers.arrange({ path: '/vehicle-attributes', hang: true, times: 0 });
  await enter(page, world);
  await pressAll(page, 'Book at a station', 'Filter stations');
  await page.getByRole('tab', { name: 'Equipment' }).click();
  await seeWaiting(page);
  await look('booking/filter-equipment-loading');
});

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('additions are on their way', async ({ page, sandbox: { world }, look }) => {
    await enter(page, world);
    await openStation(page, LANTERN_SQUARE);
    await passCalendar(page, 1, 2);
    await travelPersonally(page);
    world.answers.arrange({ path: '/rentals/additions', hang: true, times: 0 });
    await button(page, 'Select').first().click();
    await button(page, 'Next').click();
    // The wait for a progress bar accepts any visible one, so the previous screen has to be gone
    // first.
    await expect(shown(page, 'FEATURES')).toBeHidden();
    await seeWaiting(page);
    await look('booking/additions-loading');
  });

  tour('a group at one station, out of reach', async ({ page, sandbox: { world }, look }) => {
    const station = placeOf(LANTERN_SQUARE);
    // 0.008 degrees of latitude are about 0.9 km, as one degree is about 111 km. The longitude
    // stays the same. It is set before entering, so the page starts out of reach.
    await page.context().setGeolocation({ ...station, latitude: station.latitude - 0.008 });
    // The rider enters before the bookings are added, because the arguments are evaluated first.
    // Two bookings make the group.
    addBookings(world, await enter(page, world), { count: 2 });
    await button(page, 'Book at a station').click();
    await expect(button(page, 'Check In')).toBeDisabled();
    await reachSideButtons(page);
    await look('pick-up/group-out-of-reach');
  });
});
