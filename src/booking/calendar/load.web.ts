/** A chunk of its own: whoever books nothing never fetches the calendar's library. */
export const loadCalendar = () => import('./Calendar');
