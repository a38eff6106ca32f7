import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';

export const payments: Family = (app) => {
  app.get<{ Querystring: { userGroupId?: string } }>('/payment', async (request) => {
    const rider = riderOf(request);
    return request.query.userGroupId ? [] : rider.paymentSources;
  });

  app.get('/invoices', async (request) => {
    riderOf(request);
    return [];
  });
};
