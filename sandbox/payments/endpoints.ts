/*
 * Connects the payment routes to the stores that do the work. Most handlers find the signed-in
 * rider, settle who pays, and pass both on with the unchecked body, so checking the fields is left
 * to the stores. Those come from the world, which is how routes and charges see the same sources
 * and invoices.
 */
import type { FastifyRequest } from 'fastify';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';
import { createCharges } from './charges.ts';
import { createInvoices, describeInvoice } from './invoices.ts';
import { outsidePages } from './pages.ts';
import { createProviders, providerEndpoints } from './providers.ts';
import { createPurchases } from './purchases.ts';
import { createSources } from './sources.ts';
import { createSpentTokens } from './tokens.ts';

interface Asked {
  Querystring: { userGroupId?: string; push?: string; unpaid?: string };
  Body?: Record<string, unknown>;
}

export const payments: Family = (app, world) => {
  const sources = () => world.use(createSources);
  const providers = () => world.use(createProviders);
  // The payer can be the rider or a business group, depending on userGroupId. Routes for sources
  // must use this and not riderOf alone, or a group's request would change the rider's own
  // sources.
  const payerOf = (request: FastifyRequest<Asked>) =>
    sources().payerOf(riderOf(request), request.query.userGroupId);

  // Runs before the handlers, so they see the providers' state after advance.
  app.addHook('preHandler', async () => providers().advance());

  app.get<Asked>('/payment', async (request) => sources().of(payerOf(request)));

  app.put<Asked>('/payment', async (request) => {
    sources().makeDefault(payerOf(request), request.body?.sourceId);
    return {};
  });

  app.delete<Asked>('/payment', async (request) => {
    sources().remove(payerOf(request), request.body?.sourceId);
    return {};
  });

  app.get<Asked>('/payment/cc', async (request) => providers().setUp(payerOf(request)));

  app.post<Asked>('/payment/cc', async (request) =>
    providers().addCard(payerOf(request), request.body?.token),
  );

  app.post<Asked>('/payment/applepay', async (request) => {
    const payer = payerOf(request);
    const { firstName, lastName } = riderOf(request).customer;
    const owner = `${firstName} ${lastName}`.trim() || 'Apple Pay';
    // The token is spent before the source is added, so a refused token adds nothing.
    sources().add(payer, world.use(createSpentTokens).spendApplePay(request.body?.token, owner));
    return {};
  });

  app.post<Asked>('/payment/paypal', async (request) => {
    const { email, phone } = riderOf(request).customer;
    // An empty email falls back to the phone number.
    return { url: providers().openPaypal(payerOf(request), email || phone) };
  });

  app.post<Asked>('/packages/buy', async (request) => {
    const { buy, push } = world.use(createPurchases);
    // The presence of the parameter decides, not its value: even an empty "?push=" chooses push.
    const pay = request.query.push === undefined ? buy : push;
    return pay(riderOf(request), request.body ?? {});
  });

  app.get<Asked>('/invoices', async (request) => {
    const { of, unpaid } = world.use(createInvoices);
    // Only the exact text "true" selects the unpaid ones. That list goes by who has to pay, so it
    // can hold invoices for other riders of a group that this rider owns; the full list goes by
    // who rode or booked.
    return (request.query.unpaid === 'true' ? unpaid : of)(riderOf(request)).map(describeInvoice);
  });

  app.post('/invoices/retry', async (request) => {
    // Settles all retryable invoices or none, and refuses if there are none.
    world.use(createCharges).payInvoices(riderOf(request));
    return {};
  });

  providerEndpoints(app, world);
  outsidePages(app, world);
};
