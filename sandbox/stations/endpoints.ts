import type { DockingStation } from '../../src/core/records/station.ts';
import { createCity } from '../city/city.ts';
import { gap, type Point, toLngLat, toPoint } from '../city/geometry.ts';
import { chargingStations, docks, placeCategories, pointsOfInterest } from '../city/places.ts';
import { notFound } from '../server/refusal.ts';
import type { Family } from '../world.ts';

type Query = Record<string, string | undefined>;

/** Within `rad` metres of the place asked about, the nearest first, no more than `size`. */
function around<T>(found: { place: Point; record: T }[], query: Query): T[] {
  const centre = toPoint(Number(query.lng), Number(query.lat));
  const reach = Number(query.rad ?? Infinity);
  return found
    .map(({ place, record }) => ({ away: gap(place, centre), record }))
    .filter(({ away }) => !(away > reach))
    .sort((one, other) => one.away - other.away)
    .slice(0, Number(query.size ?? found.length))
    .map(({ record }) => record);
}

/** Docks, chargers and places to see. */
export const stations: Family = (app, world) => {
  const city = () => world.use(createCity);

  const dockingStations = (): DockingStation[] =>
    docks().map(({ id, name, place, address, slots }) => {
      const docked = city().vehicles.docked(id);
      return {
        id,
        name,
        address,
        position: { type: 'Point', coordinates: toLngLat(place) },
        branchId: 2,
        availablePortCount: slots - docked.length,
        totalPortCount: slots,
        connectedVehicleExternalIds: docked.map(String),
        openingInformation: { openingTimeEntries: [] },
      };
    });

  app.get<{ Querystring: Query }>('/stations', async ({ query }) =>
    query.stationType === 'OCPI'
      ? around(chargingStations(world.clock.now()), query)
      : dockingStations(),
  );

  app.get<{ Params: { id: string } }>('/stations/:id', async ({ params }) => {
    const id = Number(params.id);
    const charging = chargingStations(world.clock.now()).find(({ record }) => record.id === id);
    const docking = dockingStations().find((station) => station.id === id);
    return charging?.record ?? docking ?? notFound('station');
  });

  app.get<{ Params: { id: string } }>('/vehicles/:id', async ({ params }) => {
    const homeStationId = city().vehicles.dockOf(Number(params.id));
    return homeStationId === undefined ? {} : { homeStationId };
  });

  app.get<{ Querystring: Query }>('/pois', async ({ query }) => around(pointsOfInterest(), query));
  app.get('/categories', async () => placeCategories);
};
