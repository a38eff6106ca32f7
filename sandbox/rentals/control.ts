/*
 * Changes rental behaviour in a running sandbox through one PATCH route, touching just the
 * settings that the body names.
 */
import type { Control } from '../world.ts';
import { createRentals } from './rentals.ts';

export const rentalsControl: Control = (app, worldOf) => {
  app.patch<{
    Body: { riderId?: number; freeMinutes?: number; endRefusal?: string; nearOnly?: boolean };
  }>('/rentals', async (request) => {
    const rentals = worldOf(request).use(createRentals);
    const { riderId, freeMinutes, endRefusal, nearOnly } = request.body;
    // Comparing with undefined lets a value of 0 through; without a rider the minutes are ignored.
    if (riderId && freeMinutes !== undefined) rentals.setFreeMinutes(riderId, freeMinutes);
    if (endRefusal !== undefined) rentals.refuseEnds(endRefusal);
    if (nearOnly !== undefined) rentals.rentNearbyOnly(nearOnly);
    return {};
  });
};
