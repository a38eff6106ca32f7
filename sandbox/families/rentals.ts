/*
 * Answers with empty lists; rentals and requirements look up the rider first, additions do not.
 */
import { riderOf } from '../server.ts';
import type { Family } from '../world.ts';

export const rentals: Family = (app) => {
  app.get('/rentals', async (request) => {
    riderOf(request);
    return [];
  });
  app.get('/rentals/additions', async () => []);
  app.get('/rentals/requirements', async (request) => {
    riderOf(request);
    return [];
  });
};
