/*
 * Pictures the less common states of the map's sheets: several accounts, slow or failed answers, a
 * booking that is due, and tutorials. Most tours arrange an answer that hangs, so that a passing
 * state stands still long enough for its picture. What hangs, and when it is arranged, decides
 * which part of the sheet is waiting while the rest is already there.
 */
import { addBookings } from '../../sandbox/bookings/due.fixture.ts';
import { button, pressAll, shown } from '../page.ts';
import { signIn } from '../signIn.ts';
import { enter } from '../stations.ts';
import { CATEGORY, freeVehicles, parkedRide } from '../street.ts';
import { seeSpinner } from './account.ts';
import { choose, inTheCentre, putSheetAway, reachSideButtons, riderFor } from './street.ts';
import { expect, tour } from './tour.ts';

tour.use(inTheCentre);

tour('three accounts, and a reservation put away', async ({ page, sandbox: { world }, look }) => {
  const { customer } = await enter(page, world, riderFor(world, 'owner of a business'));
  // One more way to sign in gives the rider another account to pay with, three in all as the count
  // below expects. The list is copied and extended, and a customer without one starts from an
  // empty list. The reload makes the app read it.
  customer.signInMethods = [...(customer.signInMethods ?? []), 'TAVIK'];
  await page.reload();
  await expect(button(page, 'Menu')).toBeVisible();
  await choose(page, world, CATEGORY.moped);
  await expect(page.getByRole('radio')).toHaveCount(3);
  await look('ride/accounts');
  await page.getByRole('radio').last().click();
  await look('ride/accounts-partner');
  await reachSideButtons(page);
  // Back to the first account, so that the reservation below is not made with the partner's
  // account that was just pictured.
  await page.getByRole('radio').first().click();
  await pressAll(page, 'Reservation');
  await expect(button(page, 'Rent')).toBeVisible();
  await putSheetAway(page);
  await expect(button(page, 'Rent')).toBeHidden();
  await look('ride/reserved-put-away');
  // Choosing another vehicle while the first one is still reserved is the point here: the new
  // sheet has to appear beside the reservation that was put away.
  await choose(page, world, CATEGORY.bike);
  await expect(page.getByRole('heading', { name: /^AV / })).toBeVisible();
  await look('ride/reserved-and-another');
  await reachSideButtons(page);
});

tour('a vehicle whose facts are slow', async ({ page, sandbox: { world }, look }) => {
  // Arranged before the rider enters, so that no price can arrive early. The vehicle can still be
  // reserved while its price is loading, which the enabled button confirms.
  world.answers.arrange({ path: '/pricing-details', hang: true, times: 0 });
  await enter(page, world);
  await choose(page, world, CATEGORY.moped);
  await expect(button(page, 'Reservation')).toBeEnabled();
  await seeSpinner(page);
  await look('ride/vehicle-loading');
  world.answers.arrange({ method: 'POST', path: '/rentals', hang: true });
  await pressAll(page, 'Reservation');
  // Nothing on the screen tells for certain that the request is out, so the tour waits for the
  // sandbox to record it before taking the picture.
  await world.record.until({ method: 'POST', path: '/rentals' });
  await look('ride/vehicle-reserving');
  await putSheetAway(page);
  await look('ride/reserving-put-away');
});

tour('a vehicle beside a due booking', async ({ page, sandbox: { world }, look }) => {
  // The inner call runs first: the rider enters, and the booking is then added for the rider it
  // returns.
  addBookings(world, await enter(page, world));
  await choose(page, world, CATEGORY.moped);
  await expect(button(page, 'Go to your booking')).toBeEnabled();
  await look('ride/vehicle-booking-due');
  await pressAll(page, 'Go to your booking');
  await expect(button(page, 'Check in')).toBeVisible();
});

tour('a way and a picture that are slow', async ({ page, sandbox: { world }, look }) => {
  await enter(page, world);
  world.answers.arrange({ path: '/api/1/route', hang: true, times: 0 });
  // A handler that neither answers nor continues leaves the request open, so the vehicle's picture
  // stays in its loading state.
  await page.route('**/public/vehicles/*', () => {});
  await choose(page, world, CATEGORY.moped);
  await world.record.until({ path: '/api/1/route' });
  // The price has to be there first. Once it is, the spinner that remains belongs to the way and
  // not to the price.
  await expect(shown(page, /€0\.27/)).toBeVisible();
  await seeSpinner(page);
  await look('ride/vehicle-way-loading');
  await pressAll(page, 'Damage report');
  await expect(shown(page, 'Select damaged parts')).toBeVisible();
  await seeSpinner(page);
  await look('damage/picture-loading');
});

tour('a damage report without its picture', async ({ page, sandbox: { world }, look }) => {
  // Every fifth vehicle has a known damage.
  parkedRide(world, freeVehicles(world, CATEGORY.moped).find((id) => id % 5 === 0) ?? 0);
  // Unlike the handler that never answers, this one answers at once with an empty body. That is no
  // image, so loading it fails and the app shows its message.
  await page.route('**/public/vehicles/*', (route) => route.fulfill({ body: '' }));
  await enter(page, world);
  await expect(button(page, 'Drive')).toBeVisible();
  await look('ride/parked-no-picture');
  await pressAll(page, 'Damage report');
  await expect(page.getByLabel(/: known damage$/)).toBeVisible();
  await expect(shown(page, 'Image loading failed')).toBeVisible();
  await look('damage/picture-failed');
});

tour('stations told by the tutorial', async ({ page, sandbox: { world }, look }) => {
  // The setting has to be in place before the sign-in, so that the app knows of the tutorial when
  // the stations are opened.
  world.settings.set('booking', { showBookingTutorial: true });
  await signIn(page, world);
  await pressAll(page, 'Book at a station');
  await expect(button(page, 'Next')).toBeVisible();
  await look('map/mode-tutorial');
});
