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

  app.get('/pricing-details', async () => ({
    unlockFee: 1,
    includedKilometerCount: 0,
    pricePerKilometer: 0,
    timeUnit: 'MINUTES',
    timeslots: { 0: { pricePerUnitDriving: 0.25, pricePerUnitParking: 0.1 } },
  }));
};
