/*
 * Lets tests look at a world's city and change it while it runs: how many vehicles it has, whether
 * its traffic moves and where a vehicle stands. Each route takes the city from the world of the
 * request, checks the input and answers with the state after the change.
 */
import type { FastifyRequest } from 'fastify';
import { notFound, refuse } from '../server/refusal.ts';
import type { Control } from '../world.ts';
import { type City, createCity } from './city.ts';
import { toLngLat } from './geometry.ts';
import { innerPoint } from './streets.ts';

function describe({ areas, vehicles }: City) {
  const { free, promotions } = areas;
  // Undefined when the city has no such zone.
  const inside = (zone?: { ring: Parameters<typeof innerPoint>[0] }) =>
    zone && toLngLat(innerPoint(zone.ring));
  // Any type other than `GeoFencePromotion` counts as a surcharge.
  const promotion = (isDiscount: boolean) =>
    promotions.find(({ record }) => (record.type === 'GeoFencePromotion') === isDiscount)?.zone;
  return {
    vehicles: vehicles.count(),
    // A place inside a zone of each kind, longitude first.
    noRide: inside(free[0]?.prohibited[0]),
    slow: inside(free[0]?.slow[0]),
    discount: inside(promotion(true)),
    surcharge: inside(promotion(false)),
    outside: toLngLat([6000, 3200]),
  };
}

/** For tests and the bench: how many vehicles there are, whether they move, where one stands. */
export const cityControl: Control = (app, worldOf) => {
  const cityOf = (request: FastifyRequest) => worldOf(request).use(createCity);

  app.get('/city', async (request) => describe(cityOf(request)));

  app.patch<{ Body: { vehicles?: number; traffic?: boolean } | undefined }>(
    '/city',
    async (request) => {
      const city = cityOf(request);
      const { vehicles: count, traffic } = request.body ?? {};
      if (count !== undefined) {
        // Refused before anything is changed, so a wrong count leaves the traffic setting alone,
        // too.
        if (!Number.isInteger(count) || count < 1 || count > 20_000) {
          return refuse(400, 'S002', '', 'From 1 to 20000 vehicles');
        }
        // Replaces the street vehicles, including those that riders have at the moment.
        city.vehicles.fill(count);
      }
      if (traffic !== undefined) city.vehicles.setTraffic(traffic);
      return describe(city);
    },
  );

  app.patch<{ Params: { id: string }; Body: { position?: unknown } | undefined }>(
    '/vehicles/:id',
    async (request) => {
      const { vehicles } = cityOf(request);
      // Text that is no number becomes NaN, which matches no vehicle and ends as not found.
      const id = Number(request.params.id);
      if (!vehicles.find(id)) return notFound('vehicle');
      const position = request.body?.position;
      if (!Array.isArray(position) || position.length !== 2 || !position.every(Number.isFinite)) {
        return refuse(400, 'S003', '', 'A position is needed');
      }
      vehicles.place(id, position as [number, number]);
      return vehicles.find(id);
    },
  );
};
