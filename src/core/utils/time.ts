/* Lengths of time in milliseconds. */
export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

export const twoDigits = (count: number) => String(count).padStart(2, '0');

/** Whole minutes as "1:05". */
export const hoursAndMinutes = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${twoDigits(minutes % 60)}`;
