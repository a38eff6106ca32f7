/*
 * Starts rentals by holding codes before a simulated camera, and checks both what the rider sees
 * and which requests the app sends for it. `holdBeforeCamera` decides what the camera sees and
 * comes before the press that needs it. `bodiesOf` then lists what was posted, which shows whether
 * a code seen for a long time was sent more than once.
 */
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { createTerms } from '../sandbox/riders/terms.ts';
import { holdBeforeCamera, setUpCamera } from './camera.ts';
import { expect, test } from './fixtures.ts';
import { button } from './page.ts';
import { signIn } from './signIn.ts';
import { bodiesOf, CATEGORY, freeVehicles, parkedRide, sampleRider } from './street.ts';
import { roundOfPolls } from './time.ts';

setUpCamera();

test('a taken vehicle is refused once, however long the camera sees its code; a free one unlocks', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  // `roundOfPolls` moves this clock, which has to be installed before the page is open.
  await page.clock.install();
  // Collects the web requests that go anywhere but to the sandbox. The list has to stay empty,
  // with the camera in use as well.
  const foreign: string[] = [];
  page.on('request', (request) => {
    if (/^http/.test(request.url()) && !request.url().startsWith(sandbox.url)) {
      foreign.push(request.url());
    }
  });
  const [taken = 0, free = 0] = freeVehicles(world, CATEGORY.bike);
  // The second sample rider holds this vehicle, so the first one can't have it.
  parkedRide(world, taken, sampleRider(world, 1));
  await signIn(page, world);

  await holdBeforeCamera(sandbox, taken);
  await button(page, 'Scan a vehicle').click();
  await expect(page.getByRole('alertdialog')).toContainText('Somebody else has just taken');
  // The code stays before the camera for a round of polls with the dialog open, and for another
  // after it is closed. Neither may send the code again.
  await roundOfPolls(page, world);
  await button(page, 'OK').click();
  await roundOfPolls(page, world);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // `parkedRide` has made its rental without a request, so the only one here comes from the scan.
  expect(bodiesOf(world, '/rentals')).toHaveLength(1);
  await button(page, 'Enter code instead').click();
  await button(page, 'Close').click();

  // Otherwise the refused request would still be in the list checked below.
  world.record.clear();
  await holdBeforeCamera(sandbox, free);
  await button(page, 'Scan a vehicle').click();
  await expect(page.getByRole('status', { name: 'Unlocked' })).toBeVisible();
  await expect(button(page, 'Stop Rental')).toBeVisible();
  expect(bodiesOf(world, '/rentals')).toEqual([
    {
      vehicleCode: String(free),
      startRentalState: 'ACTIVE',
      type: 'PERSONAL',
      userGroupCode: null,
      source: 'INTERNAL',
    },
  ]);
  expect(foreign).toEqual([]);
});

test.describe('where only its code unlocks a vehicle', () => {
  test.use({ tenant: 'meadow' });

  test('a rider scans the reserved vehicle to start, and another code to add a vehicle', async ({
    page,
    sandbox,
  }) => {
    const { world } = sandbox;
    const [first = 0, second = 0] = freeVehicles(world, CATEGORY.kickScooter);
    await signIn(page, world);
    // Waits for the end of the sign-in, which opening another address too early could cut short.
    await expect(button(page, 'Menu')).toBeVisible();
    await page.goto(`/vehicle/${first}`);
    await button(page, 'Reservation').click();
    await button(page, 'No').click();
    await holdBeforeCamera(sandbox, first);
    world.answers.arrange({ path: '/rentals/*/operation', status: 503, body: {} });
    await button(page, 'Rent').click();
    await button(page, 'OK').click();
    await expect(button(page, 'Add vehicles')).toBeVisible();
    const start = { operationType: 'START', vehicleCode: String(first) };
    // The first start met the 503, the second followed after OK. Both have to carry the scanned
    // code.
    expect(bodiesOf(world, '/rentals/*/operation')).toEqual([start, start]);

    // New terms open over the camera. The vehicle is still before it when they are accepted.
    world.use(createTerms).publish(2);
    await holdBeforeCamera(sandbox, second);
    await button(page, 'Add vehicles').click();
    await expect(page.getByText('Please accept our Terms')).toBeVisible();
    await button(page, 'Yes').click();
    await expect(button(page, 'Check Out')).toBeVisible();
    // Asks the backend itself: the second vehicle has joined the first, and both rentals are
    // active.
    const held = world.use(createRentals).of(sampleRider(world), ['ACTIVE']);
    expect(held.map(({ vehicle }) => vehicle.id)).toEqual([first, second]);
  });
});
