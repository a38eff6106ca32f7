/*
 * Gives outside control over the riders of a world: reading the samples, reading or patching one
 * rider, and publishing terms for a branch. Each route asks worldOf for the world of its request
 * first.
 */
import { merge } from '../server/merge.ts';
import { notFound } from '../server/refusal.ts';
import type { Control } from '../world.ts';
import type { Customer } from './riders.ts';
import { createTerms } from './terms.ts';

export const ridersControl: Control = (app, worldOf) => {
  app.get('/riders', async (request) => worldOf(request).sampleRiders);
  // Number('abc') is NaN, which no rider has as an id, so such a path ends in notFound too.
  app.get<{ Params: { id: string } }>(
    '/riders/:id',
    async (request) => worldOf(request).riders.find(Number(request.params.id)) ?? notFound('rider'),
  );
  app.patch<{ Params: { id: string }; Body: Partial<Customer> }>('/riders/:id', async (request) => {
    const rider = worldOf(request).riders.find(Number(request.params.id)) ?? notFound('rider');
    rider.customer = merge(rider.customer, request.body);
    return rider.customer;
  });
  app.post<{ Body: { branchId: number } }>('/terms', async (request) => {
    worldOf(request).use(createTerms).publish(request.body.branchId);
    return {};
  });
};
