import type { Page } from '@playwright/test';
import { createCity } from '../../sandbox/city/city.ts';
import { CENTRE } from '../../sandbox/city/geometry.ts';
import type { World } from '../../sandbox/world.ts';
import { button, follow } from '../page.ts';
import { freeVehicles } from '../street.ts';

export const inTheCentre = { permissions: ['geolocation'], geolocation: CENTRE };

export const riderFor = (world: World, purpose: string) =>
  world.sampleRiders.find(({ about }) => about.includes(purpose));

/** Opens the sheet of the nearest vehicle of a category that brings this benefit, or none. */
export async function choose(page: Page, world: World, categoryId: number, benefit?: string) {
  const { vehicles } = world.use(createCity);
  const id = freeVehicles(world, categoryId).find(
    (id) => vehicles.find(id)?.benefits?.[0] === benefit,
  );
  await follow(page, `map?vehicleId=${id}`);
}

/** Checks that nothing covers the map's buttons. The audit doesn't notice a control that is fully covered. */
export async function reachSideButtons(page: Page) {
  for (const name of ['Menu', 'Locate me']) await button(page, name).click({ trial: true });
}

/** Drags a sheet down by its title: a vehicle's name, unless another is given. */
export async function putSheetAway(page: Page, name: string | RegExp = /^AV /) {
  await page.getByRole('heading', { name }).hover();
  await page.mouse.down();
  await page.mouse.move(200, (page.viewportSize()?.height ?? 0) - 1, { steps: 8 });
  await page.mouse.up();
}
