/** A day, and a moment: said in one way from the calendar to the receipt. */
export const DAY = 'ddd, D. MMM';
export const MOMENT = `${DAY}, HH:mm`;
export const DATE = 'D. MMM YYYY';
