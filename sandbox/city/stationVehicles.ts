import { areas } from './areas.ts';
import { type Point, toPoint } from './geometry.ts';
import { kerbNear } from './network.ts';

export interface StationVehicle {
  id: number;
  stationId: number;
  categoryId: number;
  /** Ids of the catalogue's attributes. */
  attributes: number[];
  place: Point;
}

const [CAR, VAN] = [15, 16];
const [CHILD_SEAT, ROOF_RACK, NAVIGATION, AUTOMATIC] = [11, 12, 13, 21];
/** Below the ids of street vehicles. */
const FIRST_ID = 901;

/**
 * By station id. A booking names only a category, so all vehicles of one category at one station
 * are equipped alike: a rider gets what they filtered for.
 */
const stock: Record<number, [categoryId: number, count: number, attributes: number[]][]> = {
  21: [
    [CAR, 4, [NAVIGATION, AUTOMATIC]],
    [VAN, 1, [ROOF_RACK, NAVIGATION]],
  ],
  22: [
    [CAR, 3, [CHILD_SEAT, NAVIGATION, AUTOMATIC]],
    [VAN, 2, [NAVIGATION]],
  ],
  23: [[CAR, 2, [CHILD_SEAT]]],
  24: [
    [CAR, 1, [AUTOMATIC]],
    [VAN, 1, []],
  ],
  25: [
    [CAR, 2, [ROOF_RACK, AUTOMATIC]],
    [VAN, 1, []],
  ],
  26: [
    [CAR, 2, [NAVIGATION]],
    [VAN, 1, [AUTOMATIC]],
  ],
  27: [
    [CAR, 2, [CHILD_SEAT, AUTOMATIC]],
    [VAN, 1, [ROOF_RACK]],
  ],
  28: [
    [CAR, 1, []],
    [VAN, 1, [NAVIGATION]],
  ],
  29: [
    [CAR, 1, [NAVIGATION]],
    [VAN, 3, [ROOF_RACK]],
  ],
  30: [
    [CAR, 2, [CHILD_SEAT, NAVIGATION]],
    [VAN, 1, []],
  ],
  31: [
    [CAR, 2, [AUTOMATIC]],
    [VAN, 1, [ROOF_RACK]],
  ],
  32: [
    [CAR, 1, [CHILD_SEAT]],
    [VAN, 1, []],
  ],
};

let held: StationVehicle[] | undefined;

/** The vehicles that can only be booked ahead. */
export function stationVehicles(): StationVehicle[] {
  held ??= areas()
    .branches.flatMap(({ id: stationId, position }) => {
      const [x, y] = toPoint(...position.coordinates);
      return (stock[stationId] ?? [])
        .flatMap(([categoryId, count, attributes]) =>
          Array.from({ length: count }, () => ({ stationId, categoryId, attributes })),
        )
        .map((vehicle, bay) => ({ ...vehicle, place: kerbNear([x + bay * 5 - 8, y + bay * 2]) }));
    })
    .map((vehicle, i) => ({ ...vehicle, id: FIRST_ID + i }));
  return held;
}
