import { SECOND } from '../utils/time';

/** Answers name whole seconds only. A phone that is so close to the backend's time is right. */
export const CLOCK_TOLERANCE = 5 * SECOND;

/** How far the backend's clock is ahead of the phone's. */
let ahead = 0;
let latest = 0;
let isLatestDoubted = false;

/** The backend's time. Dates from the backend are compared with it, never with the phone's clock. */
export const now = () => Date.now() + ahead;

/** Learns the backend's time from an answer's "date" header. The answer `took` so long. */
export function readClock(date: string | null, took: number) {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  // A cached answer bears an old date. Two such in a row mean that the latest one was wrong: one of several servers may
  // be a day ahead.
  isLatestDoubted = time < latest && !isLatestDoubted;
  if (isLatestDoubted) return;
  latest = time;
  // The answer was dated between sending and arrival: a slow line says nothing against the phone's clock.
  const arrival = Date.now();
  const onPhone = Math.min(Math.max(time, arrival - took), arrival);
  ahead = Math.abs(time - onPhone) < CLOCK_TOLERANCE ? 0 : time - onPhone;
}
