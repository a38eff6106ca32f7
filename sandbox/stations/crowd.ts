/*
 * Makes stations in bulk at random places and keeps them in two lists that `add` extends. The
 * station routes append these lists to the city's own stations.
 */
import type { ChargingStation, DockingStation } from '../../src/core/records/station.ts';
import { MAIN_BRANCH, openingHours } from '../city/areas.ts';
import { type Point, toLngLat } from '../city/geometry.ts';
import type { World } from '../world.ts';

/** Metres around the centre in which they stand. */
const REACH = 3000;

/** For the bench: many more stations than the city has. They hold no vehicles and never change. */
export function createCrowd(world: World) {
  const chance = world.random('crowd');
  const station = (id: number) => {
    // A square of 6000 metres a side, so a corner lies about 4243 metres from the centre.
    const place: Point = [chance.between(-REACH, REACH), chance.between(-REACH, REACH)];
    const record = {
      id,
      name: `Station ${id}`,
      position: { type: 'Point' as const, coordinates: toLngLat(place) },
      availablePortCount: chance.whole(0, 6),
      totalPortCount: 6,
      openingInformation: openingHours('00:00', '00:00'),
    };
    return { place, record };
  };
  const docks: DockingStation[] = [];
  const chargers: { place: Point; record: ChargingStation }[] = [];

  return {
    docks,
    chargers,
    add(more: { docks: number; chargers: number }) {
      for (let i = 0; i < more.docks; i++) {
        // Numbering goes on from the current length: adding 2 and then 1 gives 10000, 10001 and
        // 10002. Up to 10,000 docks stay below the chargers' ids, which start at 20000.
        const { record } = station(10_000 + docks.length);
        docks.push({ ...record, branchId: MAIN_BRANCH, connectedVehicleExternalIds: [] });
      }
      for (let i = 0; i < more.chargers; i++) chargers.push(station(20_000 + chargers.length));
    },
  };
}
