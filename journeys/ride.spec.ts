import type { Page } from '@playwright/test';
import { createCity } from '../sandbox/city/city.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import type { Rider } from '../sandbox/riders/riders.ts';
import type { World } from '../sandbox/world.ts';
import { expect, test } from './fixtures.ts';
import { button, tapPin } from './page.ts';
import { signIn } from './signIn.ts';
import { CATEGORY, freeVehicles } from './street.ts';

const VEHICLE = 1001;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

// These rides are long, and the map is drawn without a graphics card.
test.use({ permissions: ['geolocation'], geolocation: place });

/** Signs in and taps a vehicle, which stands in the middle of the map. */
async function tapVehicle(page: Page, world: World, vehicle = VEHICLE) {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  vehicles.place(vehicle, [place.longitude, place.latitude]);
  await signIn(page, world);
  await tapPin(page, page.getByRole('button', { name: 'Reservation' }), 392);
}

const countdown = (page: Page) => page.getByRole('timer');

/** Presses twice, as an impatient rider does. */
async function pressTwice(page: Page, name: string) {
  await expect(button(page, name)).toBeEnabled();
  await button(page, name).evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });
}

/** The bodies of the writes to this path, without those that were refused because of an expired token. */
const sent = (world: World, path: RegExp) =>
  world.record
    .list({ method: 'POST' })
    .flatMap((each) => (each.rider && path.test(each.path) ? [each.body] : []));

const held = (world: World) => {
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0) as Rider;
  return world.use(createRentals).of(rider, ['RESERVATION', 'ACTIVE'])[0];
};

test('a rider reserves a scooter, rides, parks and rides on', async ({
  page,
  sandbox: { world },
}) => {
  await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
  await tapVehicle(page, world);
  await expect(page.getByText(/^€1\.00 unlock \+ €0\.2\d\/min$/)).toBeVisible();

  await pressTwice(page, 'Reservation');
  await expect(countdown(page)).toHaveText(/^14:\d\d$/);
  expect(sent(world, /^\/rentals$/)).toEqual([
    {
      startRentalState: 'RESERVATION',
      vehicleId: VEHICLE,
      positionOfUser: { type: 'Point', coordinates: [place.longitude, place.latitude] },
      type: 'PERSONAL',
      source: 'INTERNAL',
      userGroupCode: null,
    },
  ]);

  await button(page, 'Cancel reservation').click();
  await expect(countdown(page)).toHaveCount(0);
  expect(world.use(createCity).vehicles.isFree(VEHICLE)).toBe(true);

  await button(page, 'Reservation').click();
  await button(page, 'Add time').click();
  await pressTwice(page, 'Buy');
  await expect(countdown(page)).toHaveText(/^2\d:\d\d$/);
  expect(sent(world, /buy-reservation$/)).toHaveLength(1);

  await pressTwice(page, 'Rent');
  await expect(page.getByText(/^€0\.2\d\/min$/)).toBeVisible();
  await expect(countdown(page)).toHaveCount(0);
  world.sessions.spendAccessTokens();
  await pressTwice(page, 'Park');
  await expect(page.getByText(/^€0\.0\d\/min$/)).toBeVisible();
  expect(held(world)?.phaseState).toBe('PARKING');

  await page.reload();
  await button(page, 'Drive').click();
  await expect(button(page, 'Park')).toBeEnabled();
  expect(held(world)?.phaseState).toBe('DRIVING');
  expect(sent(world, /operation$/)).toEqual([
    { operationType: 'START' },
    { operationType: 'PARK' },
    { operationType: 'DRIVE' },
  ]);

  // A swipe puts the sheet away, one touch brings it back.
  await page.mouse.move(195, 610);
  await page.mouse.down();
  await page.mouse.move(195, 800, { steps: 8 });
  await page.mouse.up();
  await expect(button(page, 'Stop Rental')).toHaveCount(0);
  await page.getByRole('button', { name: /^AV / }).click();
  await expect(button(page, 'Stop Rental')).toBeVisible();
});

test('a rider who cancels a reservation gives the reasons, where the tenant asks for them', async ({
  page,
  sandbox: { world },
}) => {
  world.settings.set('rental', {
    cancelReservationConfirmation: true,
    cancelReservationFeedback: true,
  });
  await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
  await tapVehicle(page, world, freeVehicles(world, CATEGORY.bike)[0]);
  await button(page, 'Reservation').click();

  await button(page, 'Cancel reservation').click();
  await button(page, 'No').click();
  await button(page, 'Cancel reservation').click();
  expect(held(world)?.state).toBe('RESERVATION');

  await button(page, 'Yes').click();
  for (const reason of ['Damaged', 'Too far away', 'Changed my mind', 'Damaged']) {
    await page.getByRole('checkbox', { name: reason }).click();
  }
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await button(page, 'Done').click();
  const ratingDescription = 'CancelledReasons: Too far away; Changed my mind';
  await expect.poll(() => sent(world, /feedback$/)).toEqual([{ rating: null, ratingDescription }]);
  expect(held(world)).toBeUndefined();
});

test('the question whether to cancel disappears when the reservation runs out', async ({
  page,
  sandbox: { world },
}) => {
  world.settings.set('rental', { cancelReservationConfirmation: true });
  await tapVehicle(page, world);
  await button(page, 'Reservation').click();

  // The question about the newsletter fills the screen, and the keyboard can't leave it.
  await expect(button(page, 'No')).toBeEnabled();
  await page.keyboard.press('Tab');
  await expect(button(page, 'No')).toBeFocused();
  await page.keyboard.press('Enter');

  await button(page, 'Cancel reservation').click();
  await expect(button(page, 'Yes')).toBeVisible();
  world.clock.advance(16 * 60_000);
  await expect(button(page, 'Yes')).toBeHidden();
  expect(world.record.list({ method: 'DELETE' })).toEqual([]);
});

test.describe('without free reservation time', () => {
  test.use({ allowedErrors: [/403/] });

  test('the rider buys minutes, and the vehicle is reserved for them', async ({
    page,
    sandbox: { world },
  }) => {
    world.use(createRentals).setFreeMinutes(world.sampleRiders[0]?.id ?? 0, 0);
    await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
    await tapVehicle(page, world);
    await button(page, 'Reservation').click();
    await button(page, 'Buy time').click();
    for (const minutes of ['60', '30']) {
      await page.getByRole('radio', { name: `+ ${minutes} min` }).click();
    }
    await pressTwice(page, 'Buy');
    await expect(countdown(page)).toHaveText(/^(30:00|29:\d\d)$/);
    expect(sent(world, /^\/rentals$/)).toMatchObject([
      {},
      { vehicleId: VEHICLE, startRentalState: 'RESERVATION', paidReservationMinutes: 30 },
    ]);
  });
});
