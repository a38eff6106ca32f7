/*
 * Takes rides from Stop Rental through the photo to the summary, and one rider through new terms
 * to a reservation. `ride` prepares a parked ride in the sandbox before the rider signs in, and
 * `operations` lists what the app itself asked for, so an END that is missing, doubled or too
 * early shows up. Answers that hang, arrive garbled or are held back are arranged right between
 * the steps they're meant to hit.
 */
import { createCity } from '../sandbox/city/city.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { createTerms } from '../sandbox/riders/terms.ts';
import type { World } from '../sandbox/world.ts';
import { expect, test } from './fixtures.ts';
import { button, pressAll } from './page.ts';
import { handsOn, signIn } from './signIn.ts';
import { choosePicture, sampleRider } from './street.ts';

const VEHICLE = 1001;
const MINUTE = 60_000;
/**
 * Longitude first; `near` below takes the latitude first.
 */
const CENTRE = [16.3701653, 48.2067034] as const;

/** The rider has been riding for a quarter of an hour and has parked where rides may end. */
function ride(world: World, vehicleId = VEHICLE) {
  const rentals = world.use(createRentals);
  const rider = sampleRider(world);
  const { id } = rentals.create(rider, { vehicleId, startRentalState: 'ACTIVE' });
  // 15 times 60,000 ms, so the summary shows 15 minutes, or 16 if the test itself takes long
  // enough.
  world.clock.advance(15 * MINUTE);
  rentals.operate(rider, id, { operationType: 'PARK' });
  world.use(createCity).vehicles.place(vehicleId, [...CENTRE]);
  return id;
}

/**
 * Lists requests from the app; the parking that `ride` does directly in the sandbox isn't among
 * them.
 */
const operations = ({ record }: World, id: number) =>
  record.list({ path: `/rentals/${id}/operation` }).map(({ body }) => body);

test('a rider ends a ride with one photo, and rates it in the summary', async ({
  page,
  sandbox: { world },
}) => {
  const { vehicles } = world.use(createCity);
  const home = vehicles.find(VEHICLE)?.branchId;
  const discounted = vehicles
    .near(CENTRE[1], CENTRE[0], 3)
    .find(({ branchId, benefits }) => branchId === home && benefits?.includes('DISCOUNTED'));
  // If no discounted vehicle is near, `undefined` makes `ride` fall back to `VEHICLE`.
  const id = ride(world, discounted?.id);
  await signIn(page, world);
  await page.getByRole('button', { name: 'Stop Rental' }).click();
  await choosePicture(page);

  await expect(page.getByText(/^1[56] min$/)).toBeVisible();
  await expect(page.getByText(/^\d+\.\d\d km$/)).toBeVisible();
  await expect(page.getByText(/^Total: €\d+\.\d\d$/)).toBeVisible();
  // The last press counts: 2 and then 3 stars give a rating of 3.
  for (const stars of [2, 3]) await page.getByRole('radio', { name: `${stars} / 5` }).click();
  // The second press on Brakes takes it back, which leaves 'Damaged,Battery'.
  for (const tag of ['Brakes', 'Damaged', 'Battery', 'Brakes']) {
    await page.getByRole('checkbox', { name: tag }).click();
  }
  await page.getByRole('button', { name: 'Done' }).click();

  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  const { body } = await world.record.until({ path: `/rentals/${id}/feedback` });
  expect(body).toEqual({ rating: 3, ratingDescription: 'Damaged,Battery' });
  const fileId = world.use(createRentals).photoOf(id);
  expect(fileId).toBeTruthy();
  expect(operations(world, id)).toEqual([{ operationType: 'END', fileId }]);
  await expect(page.getByRole('button', { name: 'Stop Rental' })).toHaveCount(0);
});

test('a rider who leaves the camera rides on, even if a photo or its upload is still under way', async ({
  page,
  sandbox: { world },
}) => {
  const id = ride(world);
  world.answers.arrange({ path: '/files/', hang: true });
  await signIn(page, world);
  await page.getByRole('button', { name: 'Stop Rental' }).click();
  // Watching starts before the upload, so its end can't be missed. Closing the camera has to abort
  // the request, or the wait for `givenUp` runs into the timeout.
  const givenUp = page.waitForEvent('requestfailed', (request) => /files/.test(request.url()));
  await choosePicture(page);
  await expect(page.getByRole('progressbar')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await givenUp;

  await page.getByRole('button', { name: 'Stop Rental' }).click();
  // Here the file is chosen after the camera was closed, so the picture comes too late and must
  // not end the ride.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose a picture' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await (await chooser).setFiles('sandbox/assets/tutorials/park.png');

  await page.getByRole('button', { name: 'Stop Rental' }).click();
  await expect(page.getByRole('button', { name: 'Choose a picture' })).toBeEnabled();
  expect(operations(world, id)).toEqual([]);
});

test.describe(() => {
  test.use({ tenant: 'nightline' });

  test('where no photo is needed the summary comes at once, and can be loaded again after a failure', async ({
    page,
    sandbox,
  }) => {
    const nightline = sandbox.world;
    const id = ride(nightline);
    await signIn(page, nightline);
    await page.getByRole('button', { name: 'Stop Rental' }).click();
    // Once the app has asked what the end requires, the garbled answer is arranged for its next
    // look at the ride, the one for the summary.
    await nightline.record.until({ path: `/rentals/${id}/requirements/end` });
    nightline.answers.arrange({ path: `/rentals/${id}`, method: 'GET', garbled: true });

    // Chosen while the ride's data is missing; the rating has to survive 'Try again', as the
    // feedback with 4 stars shows.
    await page.getByRole('radio', { name: '4 / 5' }).click();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page.getByText(/^1[56] min$/)).toBeVisible();
    await page.getByRole('button', { name: 'Done' }).click();
    const { body } = await nightline.record.until({ path: `/rentals/${id}/feedback` });
    expect(body).toEqual({ rating: 4, ratingDescription: '' });
    expect(operations(nightline, id)).toEqual([{ operationType: 'END' }]);
  });

  test('when the connection is bad, the rider still reaches the menu and can end the ride', async ({
    page,
    sandbox: { world },
  }) => {
    const id = ride(world);
    // A short limit, so that the app gives up the hanging requests while the test still runs.
    world.settings.set('network.handling', { requestTimeout: 3000 });
    await signIn(page, world);
    await expect(button(page, 'Drive')).toBeEnabled();
    // Arranged once Drive is enabled, so loading the ride isn't caught. This hang takes Drive's
    // request, and the END that follows gets its answer.
    world.answers.arrange({ path: '/rentals/*/operation', hang: true });
    world.answers.arrange({ path: '/rentals', hang: true, times: 0 });
    await pressAll(page, 'Drive', 'OK');
    await expect(button(page, 'Reload')).toBeVisible();
    await button(page, 'Menu').click();
    await handsOn(page).closeMenu();

    await page.mouse.move(195, 440);
    await page.mouse.down();
    // Eight steps give the page positions in between, as a finger does; a single jump might not
    // count as a drag.
    await page.mouse.move(195, 800, { steps: 8 });
    await page.mouse.up();
    await button(page, 'Stop Rental').click();
    await expect(page.getByRole('radio', { name: '4 / 5' })).toBeVisible();
    // The unanswered request from Drive may stand before it, hence the last one.
    expect(operations(world, id).at(-1)).toEqual({ operationType: 'END' });
  });
});

test.describe('with new terms', () => {
  test.use({ allowedErrors: [/403/] });

  test('the rider accepts them, and the next press reserves', async ({
    page,
    sandbox: { url, world },
  }) => {
    const { vehicles } = world.use(createCity);
    const branchId = vehicles.find(VEHICLE)?.branchId ?? 0;
    world.use(createTerms).publish(branchId);
    // The rider follows a link while the map is open and their record is still loading.
    const letGo = world.answers.hold({ method: 'GET', path: '/customers' });
    await signIn(page, world);
    // Hands the link to the open page as an event; `goto` would load the app anew.
    await page.evaluate(
      (detail) => window.dispatchEvent(new CustomEvent('app-link', { detail })),
      `${url}/map?vehicleId=${VEHICLE}`,
    );
    letGo();
    const reserve = page.getByRole('button', { name: 'Reservation' });
    await reserve.click();
    await expect(page.getByText('Please accept our Terms')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await page.getByRole('button', { name: 'Yes' }).click();
    // The second press must wait for this, or it could come before the terms are accepted.
    await world.record.until({ method: 'POST', path: '/termsandconditions' });
    await reserve.click();

    // Only the first reservation on a phone asks about the newsletter.
    await expect(page.getByText('I would like to receive')).toBeVisible();
    await page.getByRole('button', { name: 'No' }).click();
    // The answer is sent after the press, so the sandbox's customer is read once the request is
    // in.
    await world.record.until({ method: 'PATCH', path: '/customers' });
    expect(sampleRider(world).customer.receiveNewsletter).toBe(false);
    await page.reload();
    await expect(page.getByRole('timer')).toBeVisible();
    await expect(page.getByText('I would like to receive')).toHaveCount(0);
    expect(world.use(createRentals).of(sampleRider(world), ['RESERVATION'])).toHaveLength(1);
  });
});
