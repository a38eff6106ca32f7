import { LIST_LAG } from '@/core/client/reads';
import type { Response } from '@/core/client/transport';
import type { Booking, BookingState } from '@/core/records/booking';
import { store } from '@/core/store/access';
import type { BookingChange } from './state';

/* Lists may lag behind a write. For so long what it was answered holds. */

/** What an answer may not tell of yet, however late it has arrived. A clock that was set back ends it. */
export const changesMissingIn = ({ sentAt = Date.now() }: Response) =>
  Object.values(store.getState().bookings.changes).filter(
    ({ at }) => at > sentAt - LIST_LAG && at <= Date.now(),
  );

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
