import type { Branch } from '../../src/core/records/branch.ts';
import type { Coordinates } from '../../src/core/records/geometry.ts';
import { createRadars } from '../map/radars.ts';
import type { World } from '../world.ts';
import { type Areas, areas, type Ground, groundAt } from './areas.ts';
import { type PriceList, priceListOf } from './catalogue.ts';
import { createFleet, type Fleet } from './fleet.ts';
import { CENTRE, gap, type Point, toPoint } from './geometry.ts';

/** One tenant's city. All tenants share the streets; each has vehicles of its own. */
export interface City {
  vehicles: Fleet;
  areas: Areas;
  /** The rules at a place, longitude first. */
  groundAt(place: Coordinates): Ground;
  priceListOf(categoryId: number): PriceList;
  /** The operating areas, the closest to this place first. */
  closestBranches(place: Coordinates): Branch[];
}

const VEHICLES = 300;

export function createCity(world: World): City {
  const chance = world.random('fleet');
  const vehicles = createFleet(world.clock, () => chance.next(), VEHICLES);
  const radars = world.use(createRadars);
  vehicles.onFreed(({ position, code }) => radars.vehicleFreed(position.coordinates, code));
  const held = areas();
  return {
    vehicles,
    areas: held,
    groundAt: (place) => groundAt(toPoint(...place)),
    priceListOf,
    closestBranches(place) {
      const point = toPoint(...place);
      const away = ({ position }: Branch) => gap(point, toPoint(...position.coordinates) as Point);
      return held.free.map(({ branch }) => branch).sort((one, other) => away(one) - away(other));
    },
  };
}

/** "latitude;longitude" as the app's header carries it; the city's centre when there is none. */
export function positionOf(header: unknown): Coordinates {
  const [latitude, longitude] = String(header ?? '')
    .split(';')
    .map((text) => (text.trim() === '' ? Number.NaN : Number(text)));
  return Number.isFinite(latitude) && Number.isFinite(longitude)
    ? [longitude as number, latitude as number]
    : [CENTRE.longitude, CENTRE.latitude];
}
