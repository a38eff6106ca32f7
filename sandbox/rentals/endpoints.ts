/*
 * Maps the app's rental requests onto the rentals store. Handlers find out the rider, turn ids
 * into numbers and leave the rules and the state to the store. Before a rental is created or
 * operated, the vehicle code and the device's position go through a nearness check.
 */
import type { RentalRequest } from '../../src/core/records/rental.ts';
import { bookingAdditions } from '../bookings/additions.ts';
import { pageOf } from '../server/paging.ts';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';
import { createRentals } from './rentals.ts';

/**
 * A key given twice arrives as an array.
 */
type Query = Record<string, string | string[] | undefined>;
interface OfRental {
  Params: { id: string };
  Body: Record<string, unknown> | undefined;
}

export const rentals: Family = (app, world) => {
  // Looked up on each use, so registering the routes doesn't create the store.
  const held = () => world.use(createRentals);

  // A vehicle is free again once its reservation has run out.
  app.addHook('preHandler', async ({ url }) => {
    // Matches anywhere in the URL, so a path below a vehicle, such as /vehicles/1001/damages,
    // counts too.
    if (url.includes('/vehicles')) held().advance();
  });

  app.get<{ Querystring: Query }>('/rentals', async (request) => {
    const { state, page, size } = request.query;
    // `flat` makes one state and several alike: 'A' becomes ['A'], while ['A', 'B'] stays as it
    // is.
    const found = held().of(riderOf(request), state === undefined ? [] : [state].flat());
    return page === undefined ? found : pageOf(found, { page, size }, 10);
  });

  app.post<{ Body: Partial<RentalRequest> | undefined }>('/rentals', async (request) => {
    const rider = riderOf(request);
    // Has to come before `create`, so that a refusal leaves no rental behind.
    held().demandNearness(request.body?.vehicleCode, request.headers['device-position']);
    return held().create(rider, request.body ?? {});
  });

  // Fastify prefers fixed paths to parameters, so `additions` and `requirements` aren't taken for
  // an `:id`.
  app.get<{ Querystring: Query }>('/rentals/additions', async ({ query }) =>
    query.vehicleCategoryId ? bookingAdditions(query) : [{ code: 'INSURANCE' }],
  );

  app.get<{ Querystring: Query }>('/rentals/requirements', async (request) =>
    held().requirements(riderOf(request), Number(request.query.vehicleCategoryId)),
  );

  app.get<OfRental>('/rentals/:id', async (request) =>
    held().get(riderOf(request), Number(request.params.id)),
  );

  app.delete<OfRental>('/rentals/:id', async (request) =>
    held().cancel(riderOf(request), Number(request.params.id)),
  );

  app.post<OfRental>('/rentals/:id/operation', async (request) => {
    const rider = riderOf(request);
    held().demandNearness(request.body?.vehicleCode, request.headers['device-position']);
    return held().operate(rider, Number(request.params.id), request.body ?? {});
  });

  app.post<OfRental & { Querystring: Query }>('/rentals/:id/buy-reservation', async (request) =>
    held().extend(riderOf(request), Number(request.params.id), Number(request.query.minutes)),
  );

  app.post<OfRental>('/rentals/:id/requirements/end', async (request) =>
    held().checkEnd(riderOf(request), Number(request.params.id)),
  );

  app.post<OfRental>('/rentals/:id/feedback', async (request) => {
    // A rating left out becomes null, which `Held.feedback` allows, unlike undefined.
    const { rating = null, ratingDescription } = request.body ?? {};
    return held().rate(riderOf(request), Number(request.params.id), rating, ratingDescription);
  });
};
