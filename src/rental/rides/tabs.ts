/**
 * Names the four tabs and narrows an unknown id to one of them; `activeRide` is a tab but does not
 * pass.
 */
export const ACTIVE_RIDE = 'activeRide';
export const PAST_RIDES = 'pastRides';
export const UPCOMING_RIDES = 'upcomingRides';
export const CANCELED_RIDES = 'canceledRides';

export type Tab =
  typeof ACTIVE_RIDE | typeof PAST_RIDES | typeof UPCOMING_RIDES | typeof CANCELED_RIDES;

/** The lists that a link may open. */
export const isValidFilter = (id: unknown): id is Tab =>
  id === PAST_RIDES || id === UPCOMING_RIDES || id === CANCELED_RIDES;
