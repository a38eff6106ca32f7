import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';

export const bookings: Family = (app) => {
  app.get<{ Querystring: { active?: string } }>('/bookings', async (request) => {
    riderOf(request);
    // "No active booking" is an empty body, not an empty list.
    return request.query.active === undefined ? [] : '';
  });
};
