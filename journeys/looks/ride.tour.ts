/*
 * Takes a ride from choosing a vehicle to rating it, with a picture at each step, and adds what
 * can stand in its way: terms, missing requirements, used-up free time and tutorials. The sandbox
 * is prepared first, mostly before the rider comes in, and the presses then lead from sheet to
 * sheet, so their order is the order of the app's own steps. Where a press only sends a request,
 * the tour waits for the sandbox's record instead of the screen. Tours for another tenant sit in a
 * `describe` of their own, which keeps that tenant away from the rest.
 */
import { createCity } from '../../sandbox/city/city.ts';
import { createRentals } from '../../sandbox/rentals/rentals.ts';
import { createTerms } from '../../sandbox/riders/terms.ts';
import { button, pressAll, shown } from '../page.ts';
import { signIn } from '../signIn.ts';
import { enter } from '../stations.ts';
import { CATEGORY, choosePicture, freeVehicles, parkedRide, sampleRider } from '../street.ts';
import { choose, inTheCentre, putSheetAway, reachSideButtons, riderFor } from './street.ts';
import { expect, tour } from './tour.ts';

// Holds for the whole file. The groups below add a tenant to these options and do not replace
// them.
tour.use(inTheCentre);

tour('from a moped to riding it', async ({ page, sandbox: { world }, look }) => {
  // Because of these terms, the first press on 'Reservation' below ends at the question to accept
  // them. The second press ends at the newsletter, and after that answer the vehicle is reserved.
  world.use(createTerms).publish(2);
  await signIn(page, world, riderFor(world, 'owner of a business'));
  await choose(page, world, CATEGORY.moped, 'REWARDED');
  await expect(shown(page, /^Ride vehicle directly/)).toBeVisible();
  await look('ride/vehicle-rewarded');
  await reachSideButtons(page);
  await shown(page, /^Ride vehicle directly/).click();
  await expect(shown(page, 'Earn a reward')).toBeVisible();
  await look('ride/reward');
  await pressAll(page, 'OK');

  await choose(page, world, CATEGORY.moped);
  // The reward's line has to be gone before going on. It belongs to the vehicle chosen earlier, so
  // its absence shows that the sheet has moved on to the new one.
  await expect(shown(page, /^Ride vehicle directly/)).toBeHidden();
  await page.getByRole('radio', { name: 'Business' }).click();
  await expect(button(page, 'Get your insurance')).toBeVisible();
  await look('ride/vehicle-business');
  await reachSideButtons(page);
  await pressAll(page, 'Reservation');
  await expect(shown(page, /^Please accept our Terms/)).toBeVisible();
  await look('ride/terms');
  await pressAll(page, 'Yes');
  // The acceptance has to reach the sandbox before the next press on 'Reservation', or that press
  // could meet the same terms again.
  await world.record.until({ method: 'POST', path: '/termsandconditions' });
  await pressAll(page, 'Reservation');
  await expect(shown(page, /^I would like to receive/)).toBeVisible();
  await look('ride/newsletter');
  await pressAll(page, 'No');
  await expect(button(page, 'Rent')).toBeVisible();
  await look('ride/reserved');
  await pressAll(page, 'Add time');
  await expect(button(page, 'Buy')).toBeEnabled();
  await look('ride/more-time');
  await pressAll(page, 'Close', 'Rent');
  await expect(button(page, 'Tailbox')).toBeVisible();
  await look('ride/riding');
  await reachSideButtons(page);
  await pressAll(page, 'Navigate to Start');
  await expect(shown(page, 'Take me Home')).toBeVisible();
  await look('ride/way-to-start');
  await pressAll(page, 'Start Navigation');
  await expect(button(page, 'Open Google Maps')).toBeVisible();
  await putSheetAway(page);
  await expect(button(page, 'Stop Rental')).toBeHidden();
  await look('ride/put-away');
});

tour('the end of a ride', async ({ page, sandbox: { world }, look }) => {
  const { vehicles } = world.use(createCity);
  // Takes the first free moped that carries the discount, so that the summary at the end has one
  // to show. A vehicle without a list of benefits counts as not discounted.
  const discounted = freeVehicles(world, CATEGORY.moped).find((id) =>
    vehicles.find(id)?.benefits?.includes('DISCOUNTED'),
  );
  const id = parkedRide(world, discounted ?? 0);
  // 75 * 60,000 ms are 75 minutes. The clock moves after the ride was set up and before the rider
  // signs in, so the app meets a ride that has already lasted that long.
  world.clock.advance(75 * 60_000);
  await signIn(page, world);
  await expect(button(page, 'Drive')).toBeVisible();
  await look('ride/parked');
  await pressAll(page, 'Stop Rental');
  await expect(button(page, 'Choose a picture')).toBeVisible();
  await look('ride/photo-no-camera');
  // Arranged before the picture is chosen, because that step leads straight to the summary, which
  // asks for this rental. The rating still appears beside the failed summary, so the tour waits
  // for both.
  world.answers.arrange({ path: `/rentals/${id}`, method: 'GET', garbled: true });
  await choosePicture(page);
  await expect(shown(page, 'Rate your ride')).toBeVisible();
  await expect(button(page, 'Try again')).toBeVisible();
  await look('ride/summary-failed');
  // A delay serves two pictures with one request: the progress bar while the answer is on its way,
  // and the summary once it arrives. A hanging answer would give the first picture and block the
  // second.
  world.answers.arrange({ path: `/rentals/${id}`, method: 'GET', delay: 6000 });
  await pressAll(page, 'Try again');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await look('ride/summary-loading');
  // Matches a colon, a space, the euro sign and a digit, as in ': €4', so the tour waits for an
  // amount without depending on its value.
  await expect(shown(page, /: €\d/)).toBeVisible();
  await look('ride/summary');
  await page.getByRole('radio', { name: '3 / 5' }).click();
  await page.getByRole('checkbox').first().click();
  await look('ride/summary-rated');
  await pressAll(page, 'Done', 'Scan a vehicle');
  await expect(shown(page, /^There is no camera here. Enter/)).toBeVisible();
  await look('ride/scan-no-camera');
});

tour.describe(() => {
  tour.use({ tenant: 'meadow' });

  tour('what a rider lacks', async ({ page, sandbox: { world }, look }) => {
    const rider = await enter(page, world, riderFor(world, 'with invoices'));
    // An empty street and city leave the address incomplete, and a birthdate of this very moment
    // makes the rider zero years old, below any minimum age. The unpaid invoices come with the
    // chosen rider.
    Object.assign(rider.customer, { street: '', city: '', birthdate: new Date().toISOString() });
    await choose(page, world, CATEGORY.cityCar, 'DISCOUNTED');
    await expect(button(page, 'See requirements')).toBeVisible();
    await look('ride/vehicle-requirements');
    await reachSideButtons(page);
    await pressAll(page, 'See requirements');
    await expect(shown(page, 'Unpaid invoices')).toBeVisible();
    await look('ride/requirements');
  });

  tour('terms with an addition, and no free time', async ({ page, sandbox: { world }, look }) => {
    const termsAndConditions = {
      additionalTermsAndConditionsText: 'I wear a helmet on every ride, and carry my license.',
    };
    const body = { branchId: 2, termsAndConditions };
    // The fixed answer is tied to GET, so the acceptance sent by POST further down is not caught
    // by it. It holds for any number of requests, since the terms may be asked for more than once.
    world.answers.arrange({
      method: 'GET',
      path: '/termsandconditions',
      status: 200,
      body,
      times: 0,
    });
    world.use(createTerms).publish(2);
    // With no free minutes left, the reservation leads to 'Buy time', which is the state this tour
    // is after.
    world.use(createRentals).setFreeMinutes(sampleRider(world).id, 0);
    await enter(page, world);
    await choose(page, world, CATEGORY.bike);
    await pressAll(page, 'Reservation');
    // The addition has its own switch, which is turned on before 'Yes' is pressed.
    await page.getByRole('switch').click();
    await look('ride/terms-addition');
    await pressAll(page, 'Yes');
    await world.record.until({ method: 'POST', path: '/termsandconditions' });
    await pressAll(page, 'Reservation');
    await expect(button(page, 'Buy time')).toBeVisible();
    await look('ride/no-free-time');
  });
});

tour.describe(() => {
  tour.use({ tenant: 'summit' });

  tour('the tutorials before the steps of a ride', async ({ page, sandbox: { world }, look }) => {
    await enter(page, world);
    await choose(page, world, CATEGORY.moped);
    // The tutorial comes between the press and its effect. Its 'Done' lets the reservation go
    // ahead, which is why 'Rent' can be pressed right after it; the tutorials for renting and
    // stopping are met in the same way.
    await pressAll(page, 'Reservation');
    await expect(shown(page, 'Hold it for a while')).toBeVisible();
    await look('ride/tutorial-reserve');
    await pressAll(page, 'Done', 'Rent');
    await expect(button(page, 'Next')).toBeVisible();
    await look('ride/tutorial-rent');
    await pressAll(page, 'Next');
    await page.getByRole('checkbox').click();
    await look('ride/tutorial-last');
    await pressAll(page, 'Done', 'Stop Rental');
    await expect(shown(page, 'Park with care')).toBeVisible();
    await look('ride/tutorial-end');
  });
});
