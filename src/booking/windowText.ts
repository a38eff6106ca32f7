import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';

const NO_BREAK = '\u00a0';

/** "Dec 17, 9:00 - Dec 18, 18:00". On two lines, the second one is the end. */
export const windowText = (start: string, end: string, pattern: string) =>
  [start, end]
    .map((instant) => getFormattedDate(instant, pattern).replaceAll(' ', NO_BREAK))
    .join(`${NO_BREAK}- `);

/** For an existing booking. */
export const bookedWindowText = (start: string, end: string) =>
  windowText(start, end, strings('Booking.bookingResultModal.timeFormat'));
