import type { FastifyRequest } from 'fastify';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';

/** Balances, packages, vouchers and memberships: what the start of the app and its pollers ask for. */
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

  app.get('/vouchers', none);
  // The offers of a branch are public, a rider's own memberships are not.
  app.get('/packages', async () => []);
  app.get<{ Querystring: { branchId?: string } }>('/subscriptions', async (request) =>
    request.query.branchId ? [] : none(request),
  );
};
