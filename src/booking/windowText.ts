import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';

const NO_BREAK = '\u00a0';

/** "Dec 17, 9:00 - Dec 18, 18:00". Where it takes two lines, the second is the end. */
export const windowText = (start: string, end: string, pattern: string) =>
  [start, end]
    .map((instant) => getFormattedDate(instant, pattern).replaceAll(' ', NO_BREAK))
    .join(`${NO_BREAK}- `);

/** Of what has been booked. */
export const bookedWindowText = (start: string, end: string) =>
  windowText(start, end, strings('Booking.bookingResultModal.timeFormat'));
