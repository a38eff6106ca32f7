/*
 * Serves the rider's wallet over HTTP: the balance and its history, offers, vouchers, codes and
 * memberships. The handlers find the rider of the request, leave the rules to the accounts, codes,
 * packages and memberships of the world, and turn cents and times into the app's records. A hook
 * brings memberships up to date before the handlers run.
 */
import type { BalanceHistoryEntry } from '../../src/core/records/payment.ts';
import { CURRENCY } from '../city/catalogue.ts';
import { iso } from '../server/clock.ts';
import { pageOf } from '../server/paging.ts';
import { notFound } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';
import { createAccounts } from './accounts.ts';
import { createCodes } from './codes.ts';
import { createMemberships } from './memberships.ts';
import { createPackages } from './packages.ts';
import { describeVoucher, statusOf } from './vouchers.ts';

interface Asked {
  /**
   * A key that is repeated in the query arrives as an array, so handlers flatten or convert what
   * they read.
   */
  Querystring: Record<string, string | string[] | undefined>;
  Params: { id: string; code: string };
}

/** Balances, packages, vouchers and memberships. Paying for a package is in `payments/`. */
export const wallet: Family = (app, world) => {
  const { clock } = world;
  const accounts = world.use(createAccounts);
  const memberships = world.use(createMemberships);

  // Charge renewals that are due before a request can change the card.
  app.addHook('preHandler', async () => memberships.advance());

  app.get('/balances', async (request) => {
    const rider = riderOf(request);
    // The balance takes the rider's id as its own. Credit is kept apart from the rider's money:
    // 12.50 of money and 5 of credit give a value of 12.5 and 5 as the vouchers' rest.
    return [
      {
        id: rider.id,
        name: 'default',
        defaultBalance: true,
        value: rider.balanceInCents / 100,
        currency: CURRENCY,
        remainingVouchersGrossValue: accounts.creditInCents(rider) / 100,
      },
    ];
  });

  app.get<Asked>('/balances/:id/history', async (request): Promise<BalanceHistoryEntry[]> => {
    const rider = riderOf(request);
    // An id that is not a number becomes NaN and is answered as not found too.
    if (Number(request.params.id) !== rider.id) notFound('balance');
    const { type: wanted } = request.query;
    // The type may be given once, several times or not at all, which keeps every movement. The
    // filter makes a new array, so reversing it for newest first leaves the account's own order
    // alone.
    const movements = accounts
      .of(rider)
      .movements.filter(({ type }) => !wanted || [wanted].flat().includes(type))
      .reverse();
    return pageOf(movements, request.query).map(({ cents, time, ...movement }) => ({
      ...movement,
      value: cents / 100,
      createdAt: iso(time),
    }));
  });

  // The offers of a branch are public.
  app.get<Asked>('/packages', async ({ query }) => {
    const { credit, passes } = world.use(createPackages);
    // Only the exact text 'false' asks for passes. Without the parameter the answer is credit
    // packages.
    return (query.hasValue === 'false' ? passes : credit)(Number(query.branchId));
  });

  app.get<Asked>('/vouchers', async (request) => {
    const now = clock.now();
    // The key alone counts, whatever its value. With it come purchases in any state, even expired
    // ones; without it, only codes that can be used now.
    const ofPurchases = 'constraint' in request.query;
    const found = accounts
      .of(riderOf(request))
      .vouchers.filter((held) =>
        ofPurchases
          ? held.kind !== 'CODE'
          : held.kind === 'CODE' && statusOf(held, now) === 'ACTIVE',
      )
      .reverse();
    return pageOf(found, request.query).map((held) => describeVoucher(held, now));
  });

  app.post<Asked>('/vouchers/redeem', async (request) => {
    // A missing branch becomes NaN, which equals no branch, so a code tied to one is refused.
    const { branch, code = '' } = request.query;
    const held = world.use(createCodes).redeem(riderOf(request), Number(branch), String(code));
    return describeVoucher(held, clock.now());
  });

  app.get<Asked>('/subscriptions', async (request) => {
    const { branchId } = request.query;
    // With a branch this lists the plans on sale, without one the rider's own membership, as a
    // list of one or none.
    return branchId ? memberships.plansOf(Number(branchId)) : memberships.of(riderOf(request));
  });

  app.post<Asked>('/subscriptions/buy/:code', async (request) =>
    memberships.buy(riderOf(request), request.params.code),
  );

  // Only stops the renewal. The benefits last until the end of the interval, and until then the
  // membership can be reactivated.
  app.post<Asked>('/subscriptions/cancel/:code', async (request) =>
    memberships.setRenewal(riderOf(request), request.params.code, false),
  );

  app.post<Asked>('/subscriptions/reactivate/:code', async (request) =>
    memberships.setRenewal(riderOf(request), request.params.code, true),
  );
};
