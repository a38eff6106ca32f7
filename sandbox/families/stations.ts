/*
 * Answers each of its paths with an empty list.
 */
import type { Family } from '../world.ts';

export const stations: Family = (app) => {
  app.get('/stations', async () => []);
  app.get('/pois', async () => []);
  app.get('/categories', async () => []);
};
