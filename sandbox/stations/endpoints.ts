/*
 * Answers requests for stations, a vehicle's home dock, points of interest and their categories.
 * Chargers and points of interest pass through `around`, which filters and sorts them by distance,
 * while docks are returned whole whatever else the query says. Stations made for the bench are
 * mixed in with the city's own in the lists.
 */
import { gap, type Point, toPoint } from '../city/geometry.ts';
import { placeCategories, pointsOfInterest } from '../city/places.ts';
import { createRentals } from '../rentals/rentals.ts';
import { notFound } from '../server/refusal.ts';
import type { Family } from '../world.ts';
import { createChargers } from './chargers.ts';
import { createCrowd } from './crowd.ts';
import { dockingStationsOf, homeDockOf } from './docks.ts';

type Query = Record<string, string | undefined>;

/** Within `rad` metres of the place asked about, the nearest first, no more than `size`. */
function around<T>(found: { place: Point; record: T }[], query: Query): T[] {
  const centre = toPoint(Number(query.lng), Number(query.lat));
  const reach = Number(query.rad ?? Infinity);
  // Without `rad` there is no limit. The negated test also keeps entries whose distance is NaN,
  // which `away <= reach` would drop.
  return found
    .map(({ place, record }) => ({ away: gap(place, centre), record }))
    .filter(({ away }) => !(away > reach))
    .sort((one, other) => one.away - other.away)
    .slice(0, Number(query.size ?? found.length))
    .map(({ record }) => record);
}

/** Docks, chargers and places to see. */
export const stations: Family = (app, world) => {
  const chargers = () => world.use(createChargers);
  const crowd = () => world.use(createCrowd);

  /** First ends the reservations that have run out: their vehicles are back in the dock. */
  const dockingStations = () => {
    world.use(createRentals).advance();
    return [...dockingStationsOf(world), ...crowd().docks];
  };

  app.get<{ Querystring: Query }>('/stations', async ({ query }) =>
    query.stationType === 'OCPI'
      ? around([...chargers().all(), ...crowd().chargers], query)
      : dockingStations(),
  );

  app.get<{ Params: { id: string } }>('/stations/:id', async ({ params }) => {
    const id = Number(params.id);
    const docking = dockingStations().find((station) => station.id === id);
    // A charger wins over a dock with the same id.
    return chargers().find(id) ?? docking ?? notFound('station');
  });

  // A vehicle without a home dock gets an empty object, since JSON leaves out undefined fields.
  app.get<{ Params: { id: string } }>('/vehicles/:id', async ({ params }) => ({
    homeStationId: homeDockOf(world, Number(params.id))?.id,
  }));

  app.get<{ Querystring: Query }>('/pois', async ({ query }) => around(pointsOfInterest(), query));
  app.get('/categories', async () => placeCategories);
};
