/*
 * Answers the map's paths with empty lists, and the search for a branch with an empty string,
 * whatever is asked.
 */
import type { Family } from '../world.ts';

export const map: Family = (app) => {
  app.get('/branches', async () => []);
  app.get('/branches/resolve', async () => '');
  app.get('/branches/:id/intersectable', async () => []);
  app.get('/promotions', async () => []);
  app.get('/vehicles', async () => []);
  app.get('/vehicles/categories', async () => []);
  app.get('/vehicle-attributes', async () => []);
  app.get('/stations', async () => []);
};
