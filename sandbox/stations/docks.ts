/*
 * Turns the city's docks into the records that the app reads, and checks whether a vehicle is near
 * enough to its return place. Free slots are worked out from the docked vehicles on each call,
 * with nothing stored here. When the rental settings switch docks off, there are no stations and
 * no home docks.
 */
import type { Coordinates } from '../../src/core/records/geometry.ts';
import type { DockingStation } from '../../src/core/records/station.ts';
import { MAIN_BRANCH } from '../city/areas.ts';
import { createCity } from '../city/city.ts';
import { gap, toLngLat, toPoint } from '../city/geometry.ts';
import { docks } from '../city/places.ts';
import type { World } from '../world.ts';

/** Where a ride has to end: a booking's return station, or a vehicle's home dock. */
export interface ReturnPlace {
  name: string;
  coordinates: Coordinates;
}

/** For a tenant without docks, the vehicles in them are ordinary street vehicles. */
const docksOf = (world: World) => (world.settings.get('rental').dockingStations ? docks() : []);

export function homeDockOf(world: World, vehicleId: number) {
  const dockId = world.use(createCity).vehicles.dockOf(vehicleId);
  const dock = docksOf(world).find(({ id }) => id === dockId);
  return dock && { id: dock.id, name: dock.name, coordinates: toLngLat(dock.place) };
}

export const dockingStationsOf = (world: World): DockingStation[] =>
  docksOf(world).map(({ id, name, place, address, slots, openingTimeEntries }) => {
    // 8 slots with 3 vehicles docked leave 5 ports available.
    const docked = world.use(createCity).vehicles.docked(id);
    return {
      id,
      name,
      address,
      position: { type: 'Point', coordinates: toLngLat(place) },
      branchId: MAIN_BRANCH,
      availablePortCount: slots - docked.length,
      totalPortCount: slots,
      connectedVehicleExternalIds: docked.map(String),
      openingInformation: { openingTimeEntries },
    };
  });

/** Uses the same distance as the app. */
export function returnObstacles(world: World, goal: ReturnPlace, vehicle: Coordinates): string[] {
  // `Object(undefined)` is an empty object, so a tenant without this setting gets 20000 metres,
  // while a setting of 0 turns the check off. At exactly 20000 metres the return is allowed, at
  // 20001 it isn't.
  const { minDistanceEndStation = 20_000 } = Object(
    world.settings.get('rental').rentalsWithEndStations,
  );
  const metres = gap(toPoint(...goal.coordinates), toPoint(...vehicle));
  const isTooFar = minDistanceEndStation > 0 && metres > minDistanceEndStation;
  return isTooFar ? [`Please bring the vehicle to ${goal.name}.`] : [];
}
