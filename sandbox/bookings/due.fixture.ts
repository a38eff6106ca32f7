import type { BookingRequest, BookingState } from '../../src/core/records/booking.ts';
import type { Rider } from '../riders/riders.ts';
import { iso } from '../server/clock.ts';
import type { World } from '../world.ts';
import { createBookings } from './bookings.ts';

const CITY_CAR = 15;
export const VAN = 16;
/** It has four city cars and a van. */
export const LANTERN_SQUARE = 21;

interface DueBookings extends Partial<BookingRequest> {
  count?: number;
  inMinutes?: number;
  state?: BookingState;
}

/** Adds bookings of two hours, by default of one city car that can be picked up now. */
export function addBookings(world: World, rider: Rider, wanted: DueBookings = {}) {
  const { count = 1, inMinutes = 5, state, ...request } = wanted;
  const start = world.clock.now() + inMinutes * 60_000;
  const wish = {
    branchId: LANTERN_SQUARE,
    vehicleCategoryId: CITY_CAR,
    startTime: iso(start),
    endTime: iso(start + 2 * 3_600_000),
    ...request,
  };
  const add = () => world.use(createBookings).add(rider, wish, state);
  return [add(), ...Array.from({ length: count - 1 }, add)] as const;
}
