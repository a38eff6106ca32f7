import type { Booking, BookingState } from '@/core/records/booking';
import type { BookingChange } from './state';

const COMING: BookingState[] = ['APPROVED', 'BOOKED', 'DELIVERED'];

/** A list of bookings in these states, the next one first. Those of one start keep its order: a group is picked up in it. */
export function withChanges(listed: Booking[], changes: BookingChange[], states = COMING) {
  const bookings = new Map(listed.map((booking) => [booking.id, booking]));
  for (const { id, booking } of changes) {
    if (booking && states.includes(booking.state)) bookings.set(id, booking);
    else bookings.delete(id);
  }
  return [...bookings.values()].sort(
    (one, other) => Date.parse(one.startTime) - Date.parse(other.startTime),
  );
}
