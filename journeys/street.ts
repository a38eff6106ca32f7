import type { Page } from '@playwright/test';
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE, gap, toPoint } from '../sandbox/city/geometry.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import type { Rider } from '../sandbox/riders/riders.ts';
import { fitsPath } from '../sandbox/server/answers.ts';
import type { World } from '../sandbox/world.ts';
import { button } from './page.ts';

export const CATEGORY = { moped: 11, kickScooter: 12, bike: 14, cityCar: 15, van: 16 };

export const sampleRider = (world: World, place = 0) =>
  world.riders.find(world.sampleRiders[place]?.id ?? 0) as Rider;

/** Ids of free street vehicles of a category, the nearest to the centre first. They stay free. */
export function freeVehicles(world: World, categoryId: number): number[] {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  return vehicles
    .near(CENTRE.latitude, CENTRE.longitude, 3, [categoryId])
    .filter(({ id }) => !vehicles.dockOf(id))
    .map(({ id, position }) => ({ id, away: gap(toPoint(...position.coordinates), [0, 0]) }))
    .sort((one, other) => one.away - other.away)
    .map(({ id }) => id);
}

/** Gives the rider a ride that is parked where rides may end. Returns its id. */
export function parkedRide(world: World, vehicleId: number, rider = sampleRider(world)): number {
  const rentals = world.use(createRentals);
  const { id } = rentals.create(rider, { vehicleId, startRentalState: 'ACTIVE' });
  rentals.operate(rider, id, { operationType: 'PARK' });
  world.use(createCity).vehicles.place(vehicleId, [CENTRE.longitude, CENTRE.latitude]);
  return id;
}

export const bodiesOf = ({ record }: World, path: string) =>
  record
    .list({ method: 'POST' })
    .filter((each) => fitsPath(path, each.path))
    .map(({ body }) => body);

/** Chooses a picture file, as riders do in a browser without a camera. */
export async function choosePicture(page: Page) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose a picture').click();
  await (await chooser).setFiles('sandbox/assets/tutorials/park.png');
}
