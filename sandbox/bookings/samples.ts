import type { BookingRequest } from '../../src/core/records/booking.ts';
import { HOUR, iso } from '../server/clock.ts';
import { cityZone, dayOf, startOfDay } from './zones.ts';

const [UNIVERSITY, BOTANIC_GARDEN] = [24, 27];
const [CAR, VAN] = [15, 16];

/** What other people of the city have booked, counted from today. */
export function sampleBookings(now: number): Partial<BookingRequest>[] {
  const at = (days: number, hours = 0) =>
    iso(startOfDay(cityZone, dayOf(cityZone, now) + days) + hours * HOUR);
  const booked = (branchId: number, categories: number[], startTime: string, endTime: string) =>
    categories.map((vehicleCategoryId) => ({ branchId, vehicleCategoryId, startTime, endTime }));
  return [
    // One day without a free vehicle, and one with two free windows.
    ...booked(UNIVERSITY, [CAR, VAN], at(3), at(4)),
    ...booked(UNIVERSITY, [CAR, VAN], at(5, 11), at(5, 15)),
    // No van as far ahead as riders can look.
    ...booked(BOTANIC_GARDEN, [VAN], at(-1), at(90)),
  ];
}
