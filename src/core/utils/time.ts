/* Lengths of time in milliseconds. */
export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/**
 * Returns a function that tells whether a press still counts, which it does for a minute. Phones pause an app in the
 * background, so what was waiting may go on much later, when the rider is kilometres from the vehicle.
 */
export function watchPress() {
  const pressedAt = Date.now();
  return () => Date.now() - pressedAt < MINUTE;
}

export const twoDigits = (count: number) => String(count).padStart(2, '0');

/** Whole minutes as "1:05". */
export const hoursAndMinutes = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${twoDigits(minutes % 60)}`;
