/** The same formats for days and times in the whole app. */
export const DAY = 'ddd, D. MMM';
export const MOMENT = `${DAY}, HH:mm`;
export const DATE = 'D. MMM YYYY';
