/*
 * Connects the booking routes to three services of the world: one that keeps bookings, one that
 * works out offers and one that hands vehicles over. Every handler names the rider through
 * riderOf, turns path, query or body into plain arguments and sends back what the service returns.
 * The services are fetched with world.use while a request is handled, not when the routes are
 * registered.
 */
import type { FastifyRequest } from 'fastify';
import type { BookingRequest } from '../../src/core/records/booking.ts';
import { pageOf } from '../server/paging.ts';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';
import { createBookings } from './bookings.ts';
import { createHandOver } from './handOver.ts';
import { createOffers, type Query } from './offers.ts';
import { instantIn } from './wish.ts';

interface Asked {
  Params: { id: string };
  Querystring: Query;
  Body: Partial<BookingRequest> | undefined;
}

/**
 * The path holds text, while bookings are looked up by number. Text that is no number becomes NaN,
 * which equals no id.
 */
const idOf = ({ params }: FastifyRequest<Asked>) => Number(params.id);

export const bookings: Family = (app, world) => {
  const held = () => world.use(createBookings);
  const offers = () => world.use(createOffers);
  const handOver = () => world.use(createHandOver);

  app.get<Asked>('/bookings', async (request) => {
    const rider = riderOf(request);
    // The order of the checks decides which parameter wins: `active` before `view`, and both
    // before `state`. Only the presence of `active` counts, not its value.
    const { active, view, state, page, size } = request.query;
    // "No active booking" is an empty body, not an empty list.
    if (active !== undefined) return handOver().active(rider) ?? '';
    if (view !== undefined) return view === 'ACTIVE' ? handOver().riding(rider) : [];
    // A state given once arrives as a string and a repeated one as an array; flat() turns both
    // into one list. An empty list stands for no wish about the state.
    const found = held().of(rider, state === undefined ? [] : [state].flat());
    return page === undefined ? found : pageOf(found, { page, size }, 10);
  });

  app.get<Asked>('/bookings/availability', async (request) =>
    offers().days(riderOf(request), request.query),
  );
  app.get<Asked>('/bookings/available-categories', async (request) =>
    offers().categories(riderOf(request), request.query),
  );
  app.get<Asked>('/bookings/available-stations', async (request) => {
    riderOf(request);
    return offers().stations(request.query);
  });

  app.post<Asked>('/bookings', async (request) =>
    held().create(riderOf(request), request.body ?? {}),
  );
  app.get<Asked>('/bookings/:id', async (request) => held().get(riderOf(request), idOf(request)));
  app.patch<Asked>('/bookings/:id', async (request) =>
    held().change(riderOf(request), idOf(request), request.body ?? {}),
  );
  app.delete<Asked>('/bookings/:id', async (request) =>
    held().cancel(riderOf(request), idOf(request)),
  );

  app.post<Asked>('/bookings/:id/check-in', async (request) =>
    handOver().checkIn(riderOf(request), idOf(request)),
  );
  // A POST to one booking picks its vehicle up and starts the ride; a POST to the collection
  // creates a booking.
  app.post<Asked>('/bookings/:id', async (request) =>
    handOver().pickUp(riderOf(request), idOf(request)),
  );

  // instantIn runs before the service is called, so a missing or unreadable date is refused first.
  // The parameter is `endDate` here but `endTime` for the estimate below.
  app.get<Asked>('/bookings/:id/extendable', async (request) =>
    held().extendable(riderOf(request), idOf(request), instantIn(request.query.endDate)),
  );
  app.get<Asked>('/bookings/:id/estimate-extension', async (request) =>
    held().estimateExtension(riderOf(request), idOf(request), instantIn(request.query.endTime)),
  );
};
