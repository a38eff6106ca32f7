/*
 * Lets a caller read and change the simulated city over HTTP. All handlers share the one city held
 * by the world, so a change made here shows in whatever else uses that world. Reading and changing
 * the city give the same description, taken after the change.
 */
import type { Coordinates } from '../../src/core/records/geometry.ts';
import { createCity } from '../city/city.ts';
import { toLngLat } from '../city/geometry.ts';
import { innerPoint } from '../city/streets.ts';
import { notFound, refuse } from '../refusal.ts';
import type { Family } from '../world.ts';

/** What tests and the bench ask of the city: how many vehicles, whether they move, where one stands. */
export const cityControl: Family = (app, world) => {
  const city = () => world.use(createCity);

  const describe = () => {
    const { free, promotions } = city().areas;
    // Without a zone of that kind the result is undefined, and JSON leaves the field out.
    const inside = (zone?: { ring: Parameters<typeof innerPoint>[0] }) =>
      zone && toLngLat(innerPoint(zone.ring));
    // The first promotion of type GeoFencePromotion serves as the discount, the first of another
    // type as the surcharge.
    const promotion = (isDiscount: boolean) =>
      promotions.find(({ record }) => (record.type === 'GeoFencePromotion') === isDiscount)?.zone;
    return {
      vehicles: city().vehicles.count(),
      // A place inside a zone of each kind, longitude first.
      noRide: inside(free[0]?.prohibited[0]),
      slow: inside(free[0]?.slow[0]),
      discount: inside(promotion(true)),
      surcharge: inside(promotion(false)),
      outside: toLngLat([6000, 3200]),
    };
  };

  app.get('/sandbox/city', async () => describe());

  app.patch<{ Body: { vehicles?: number; traffic?: boolean } }>(
    '/sandbox/city',
    async ({ body }) => {
      const { vehicles: count, traffic } = body ?? {};
      if (count !== undefined) {
        // Checked before anything changes, so a refused count leaves the traffic setting as it was
        // too.
        if (!Number.isInteger(count) || count < 1 || count > 20_000) {
          return refuse(400, 'S002', '', 'From 1 to 20000 vehicles');
        }
        city().vehicles.fill(count);
      }
      // Compared with undefined because false is a real value here: it stops the traffic.
      if (traffic !== undefined) city().vehicles.setTraffic(traffic);
      return describe();
    },
  );

  app.patch<{ Params: { id: string }; Body: { position: Coordinates } }>(
    '/sandbox/vehicles/:id',
    async ({ params, body }) => {
      const { vehicles } = city();
      const id = Number(params.id);
      if (!vehicles.find(id)) return notFound('vehicle');
      if (!body?.position?.every(Number.isFinite)) refuse(400, 'S003', '', 'A position is needed');
      vehicles.place(id, body.position);
      return vehicles.find(id);
    },
  );
};
