import { createCity } from '../city/city.ts';
import { CENTRE } from '../city/geometry.ts';
import { createCharges } from '../payments/charges.ts';
import { createRentals } from '../rentals/rentals.ts';
import type { Rider } from '../riders/riders.ts';
import type { World } from '../world.ts';

export const KICK_SCOOTER = 12;

export function riderNamed({ riders }: World, name: string): Rider {
  const rider = riders.findByEmail(`${name}@velmora.example`);
  if (!rider) throw new Error(`There is no ${name}`);
  return rider;
}

/** What the rider's cards have paid, in cents. */
export const chargesOf = (world: World, rider: Rider) =>
  world
    .use(createCharges)
    .list(rider.id)
    .map(({ amountInCents }) => amountInCents);

/** A vehicle near the centre, without a discount. */
export function plainVehicle(world: World, categoryId: number) {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  const vehicle = vehicles
    .near(CENTRE.latitude, CENTRE.longitude, 3)
    .find((each) => each.categoryId === categoryId && !each.pricing?.discount);
  if (!vehicle) throw new Error('There is no such vehicle');
  return vehicle;
}

/** Ten minutes on a kick scooter, by the stopped clock: €3.20 once it is ended where it stands. */
export function rideTenMinutes(world: World, rider: Rider) {
  const rentals = world.use(createRentals);
  const vehicleId = plainVehicle(world, KICK_SCOOTER).id;
  world.clock.stop();
  const { id } = rentals.create(rider, { vehicleId, startRentalState: 'ACTIVE' });
  world.clock.advance(10 * 60_000);
  rentals.operate(rider, id, { operationType: 'PARK' });
  world.use(createCity).vehicles.place(vehicleId, [CENTRE.longitude, CENTRE.latitude]);
  return id;
}

/** The same ride, ended. */
export const takeRide = (world: World, rider: Rider) =>
  world.use(createRentals).operate(rider, rideTenMinutes(world, rider), { operationType: 'END' });
