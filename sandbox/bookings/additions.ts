import type { RentalAddition } from '../../src/core/records/rental.ts';
import { additionsFor } from './prices.ts';
import { instantIn, spanOf } from './wish.ts';

/** The additions of a station's vehicle, priced when the query names a time. */
export function bookingAdditions(query: Record<string, unknown>): RentalAddition[] {
  const { bookingStartTime: start, bookingEndTime: end } = query;
  return additionsFor(start && end ? spanOf(instantIn(start), instantIn(end)) : undefined);
}
