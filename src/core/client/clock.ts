import { SECOND } from '../utils/time';

/**
 * A phone's clock counts as right if it differs from the backend's by less than this, because answers are dated in
 * whole seconds.
 */
export const CLOCK_TOLERANCE = 5 * SECOND;

/** How far the backend's clock is ahead of the phone's. */
let ahead = 0;
let latest = 0;
let isLatestDoubted = false;

/** The backend's time. Dates from the backend are compared with it, never with the phone's clock. */
export const now = () => Date.now() + ahead;

/** Learns the backend's time from an answer's "date" header. `took` is how long the request took, in milliseconds. */
export function readClock(date: string | null, took: number) {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  // A cached answer has an old date, so one older date is ignored. Two in a row mean that the latest date was wrong:
  // one of several servers may be a day ahead.
  isLatestDoubted = time < latest && !isLatestDoubted;
  if (isLatestDoubted) return;
  latest = time;
  // The backend dated the answer some time between sending and arrival, so a slow connection doesn't make the phone's
  // clock look wrong.
  const arrival = Date.now();
  const onPhone = Math.min(Math.max(time, arrival - took), arrival);
  ahead = Math.abs(time - onPhone) < CLOCK_TOLERANCE ? 0 : time - onPhone;
}
