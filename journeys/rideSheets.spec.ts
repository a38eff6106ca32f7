import type { Page } from '@playwright/test';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { expect, test } from './fixtures.ts';
import { button } from './page.ts';
import { signIn } from './signIn.ts';
import {
  bodiesOf,
  CATEGORY,
  choosePicture,
  freeVehicles,
  parkedRide,
  sampleRider,
} from './street.ts';

async function drag(page: Page, name: string, x: number, y = 0) {
  const knob = button(page, name);
  await expect(knob).toBeEnabled();
  const { x: left = 0, y: top = 0 } = (await knob.boundingBox()) ?? {};
  await page.mouse.move(left + 26, top + 23);
  await page.mouse.down();
  await page.mouse.move(left + 26 + x, top + 23 + y, { steps: 12 });
  await page.mouse.up();
}

test('a whole swipe locks a van, half a swipe does nothing', async ({ page, sandbox }) => {
  const { world } = sandbox;
  const [vehicleId] = freeVehicles(world, CATEGORY.van);
  world.use(createRentals).create(sampleRider(world), { vehicleId, startRentalState: 'ACTIVE' });
  await signIn(page, world);
  const knob = button(page, 'Lock the car');
  await expect(knob).toBeEnabled();
  const rest = await knob.boundingBox();

  for (const [x, y] of [
    [-144, 0],
    [-10, 120],
  ] as const) {
    await drag(page, 'Lock the car', x, y);
    await expect.poll(() => knob.boundingBox()).toEqual(rest);
  }
  expect(bodiesOf(world, '/rentals/*/operation')).toEqual([]);

  world.answers.arrange({ path: '/rentals/*/operation', status: 500, body: '' });
  await drag(page, 'Lock the car', -280);
  await button(page, 'OK').click();
  await expect.poll(() => knob.boundingBox()).toEqual(rest);

  world.record.clear();
  await drag(page, 'Lock the car', -280);
  await expect(button(page, 'Unlock the car')).toBeVisible();
  await button(page, 'Unlock the car').click();
  await expect(knob).toBeVisible();
  expect(bodiesOf(world, '/rentals/*/operation')).toEqual([
    { operationType: 'PARK' },
    { operationType: 'DRIVE' },
  ]);
});

test('a rider with four parked bikes unlocks one and returns another; three rides go on', async ({
  page,
  sandbox: { world },
}) => {
  const bikes = freeVehicles(world, CATEGORY.bike).slice(0, 4);
  const ids = bikes.map((bike) => parkedRide(world, bike));
  const code = (bike?: number) => page.getByText(String(bike), { exact: true });
  await signIn(page, world);
  for (const bike of bikes) await expect(code(bike)).toBeVisible();
  await page.reload();
  for (const bike of bikes) await expect(code(bike)).toBeVisible();

  await button(page, 'Parking').click();
  const letGo = world.answers.hold({ path: '/rentals/*/operation' });
  await button(page, `Unlock ${bikes[1]}`).click();
  await expect(button(page, `Unlock ${bikes[0]}`)).toBeDisabled();
  letGo();
  await expect(button(page, `Lock ${bikes[1]}`)).toBeVisible();
  await button(page, 'Close').click();

  // Ending the first bike's ride fails. Its photo must not be sent for another bike.
  world.answers.arrange({ path: '/rentals/*/operation', status: 500, body: '' });
  await button(page, 'Check Out').click();
  await button(page, `Check Out ${bikes[0]}`).click();
  await choosePicture(page);
  await button(page, 'OK').click();

  world.record.clear();
  await button(page, 'Check Out').click();
  await button(page, `Check Out ${bikes[2]}`).click();
  await choosePicture(page);
  await button(page, 'Done').click();

  await expect(button(page, 'Check Out')).toBeEnabled();
  await expect(page.getByText(/^1\d{3}$/)).toHaveText([0, 1, 3].map((at) => String(bikes[at])));
  const rentals = world.use(createRentals);
  const fileId = rentals.photoOf(ids[2] ?? 0) ?? 'a photo';
  expect(bodiesOf(world, '/rentals/*/operation')).toEqual([{ operationType: 'END', fileId }]);
  expect(rentals.get(sampleRider(world), ids[2] ?? 0).state).toBe('ENDED');
  expect(rentals.of(sampleRider(world), ['ACTIVE'])).toHaveLength(3);
});
