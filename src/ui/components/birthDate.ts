import dayjs from 'dayjs';
import { now } from '@/core/client/clock';
import { strings } from '@/core/texts/strings';

export interface DateTexts {
  day: string;
  month: string;
  year: string;
}

const EARLIEST = Date.UTC(1900, 0, 1);

/** Midnight UTC of that day in every time zone; undefined when the calendar has no such day. */
function toDate({ day, month, year }: DateTexts): Date | undefined {
  const date = new Date(`${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}T00:00:00.000Z`);
  // "2001-02-29" is read as the first of March.
  return date.getUTCDate() === Number(day) ? date : undefined;
}

/** The date of the three texts, or the message why it is refused. Neither while a text is missing. */
export function checkBirthDate(texts: DateTexts, latest?: Date): { date?: Date; message?: string } {
  if (!texts.day || !texts.month || texts.year.length < 4) return {};
  const date = toDate(texts);
  if (!date || date.getTime() <= EARLIEST) {
    return { message: strings('Profile.pleaseEnterValidDate') };
  }
  if (date < (latest ?? new Date(now()))) return { date, message: '' };
  // Rounded: eighteen years before a 29 February is the first of March.
  const minYears = latest ? Math.round(dayjs(now()).diff(latest, 'year', true)) : 0;
  // A date in the future needs no minimum age in its message.
  const key = minYears > 0 ? 'Profile.minYears' : 'Profile.pleaseEnterValidDate';
  return { message: strings(key, { minYears }) };
}

/** The latest birth date for this age. Null unless the tenant sets a whole number. */
export function latestBirthDate(minYears: number): Date | null {
  if (!Number.isInteger(minYears)) return null;
  const latest = new Date(now());
  latest.setFullYear(latest.getFullYear() - minYears);
  return latest;
}
