/* Lengths of time in milliseconds. */
export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/**
 * Tells later whether a press still counts. A phone halts an app that is put away: what has waited goes on when it is
 * opened again, and the rider may be kilometres from the vehicle by then.
 */
export function watchPress() {
  const pressedAt = Date.now();
  return () => Date.now() - pressedAt < MINUTE;
}

export const twoDigits = (count: number) => String(count).padStart(2, '0');

/** Whole minutes as "1:05". */
export const hoursAndMinutes = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${twoDigits(minutes % 60)}`;
