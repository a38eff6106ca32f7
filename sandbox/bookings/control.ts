/*
 * Lets a developer or test look into and steer the bookings of a world: list them per station
 * vehicle, forget them all, or add one in any state. It works on the same store as the riders'
 * requests.
 */
import type { BookingRequest, BookingState } from '../../src/core/records/booking.ts';
import { stationVehicles } from '../city/stationVehicles.ts';
import { iso } from '../server/clock.ts';
import { notFound } from '../server/refusal.ts';
import type { Control } from '../world.ts';
import { createBookings } from './bookings.ts';

export const bookingsControl: Control = (app, worldOf) => {
  app.get('/bookings', async (request) => {
    const { advance, calendar } = worldOf(request).use(createBookings);
    // The calendar goes by states alone, so without this, bookings that are over would still be
    // listed.
    advance();
    return stationVehicles().map(({ place: _, ...vehicle }) => ({
      ...vehicle,
      bookings: calendar
        .of(vehicle.id)
        .map(({ id, start, end }) => ({ id, startTime: iso(start), endTime: iso(end) })),
    }));
  });

  app.delete('/bookings', async (request) => {
    worldOf(request).use(createBookings).clear();
    return {};
  });

  app.post<{ Body?: Partial<BookingRequest> & { riderId?: number; state?: BookingState } }>(
    '/bookings',
    async (request) => {
      const world = worldOf(request);
      // `riderId` and `state` are split off here; the rest is read as an ordinary booking request.
      const { riderId, state, ...wish } = request.body ?? {};
      // Without an id the booking belongs to nobody and merely blocks a vehicle. An unknown id is
      // refused.
      const rider = riderId ? (world.riders.find(riderId) ?? notFound('rider')) : undefined;
      const { add, describe } = world.use(createBookings);
      return describe(add(rider, wish, state));
    },
  );
};
