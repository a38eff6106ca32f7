import type { FastifyRequest } from 'fastify';
import { riderOf } from '../server.ts';
import type { Family } from '../world.ts';

/** Money, memberships and company accounts: what the start of the app and its pollers ask for. */
export const wallet: Family = (app) => {
  const none = async (request: FastifyRequest) => {
    riderOf(request);
    return [];
  };

  app.get('/balances', async (request) => {
    const rider = riderOf(request);
    return [
      {
        id: rider.id,
        name: 'default',
        defaultBalance: true,
        value: rider.balanceInCents / 100,
        currency: 'EUR',
        remainingVouchersGrossValue: 0,
      },
    ];
  });

  app.get<{ Querystring: { userGroupId?: string } }>('/payment', async (request) => {
    const rider = riderOf(request);
    return request.query.userGroupId ? [] : rider.paymentSources;
  });

  app.get('/invoices', none);
  app.get('/vouchers', none);
  app.get('/groups', none);
  app.get('/groups/requests', none);
  app.get('/groups-management', none);
  // The offers of a branch are public, a rider's own memberships are not.
  app.get('/packages', async () => []);
  app.get<{ Querystring: { branchId?: string } }>('/subscriptions', async (request) =>
    request.query.branchId ? [] : none(request),
  );
};
