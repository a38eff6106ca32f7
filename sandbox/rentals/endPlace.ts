/*
 * Lists the reasons, worded for the rider, that keep a ride from ending at the vehicle's current
 * position; an empty list means that the place allows it.
 */
import { createCity } from '../city/city.ts';
import { notFound } from '../server/refusal.ts';
import { returnObstacles } from '../stations/docks.ts';
import type { World } from '../world.ts';
import type { Held } from './held.ts';

/** Why the ride can't end where the vehicle stands. */
export function placeObstacles(world: World, rental: Held): string[] {
  const city = world.use(createCity);
  const { position } = city.vehicles.find(rental.vehicleId) ?? notFound('vehicle');
  // A fixed return place replaces the zone and area checks below.
  if (rental.returnTo) return returnObstacles(world, rental.returnTo, position.coordinates);
  const ground = city.groundAt(position.coordinates);
  const home = city.areas.branches.find(({ id }) => id === rental.branchId)?.name;
  // Both reasons can apply at once.
  return [
    ...(ground.isProhibited ? ['The vehicle is in a no-ride zone. Please leave it outside.'] : []),
    ...(ground.branchId === rental.branchId
      ? []
      : [`The vehicle has to stay in the business area of ${home}.`]),
  ];
}
