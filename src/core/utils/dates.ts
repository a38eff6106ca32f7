import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import utc from 'dayjs/plugin/utc';
import { now } from '../client/clock';
import type { Booking } from '../records/booking';
import { strings } from '../texts/strings';
import { MINUTE } from './time';

dayjs.extend(utc);
dayjs.extend(advancedFormat);
dayjs.extend(localizedFormat);

export const ISO_DAY = 'YYYY-MM-DD';
/** With the device's offset from UTC, as the backend expects it. */
export const INSTANT = `${ISO_DAY}[T]HH:mm:ssZ`;

/** How the tenant writes the start and the end of a booking. */
export const bookingTimePattern = () =>
  strings('Bookings.infoSectionTimeFormat') || 'DD.MM - HH:mm';

/** How long something has lasted: "45 min", "1 h 15 min". */
export function getDuration(start: string | Date): string {
  const minutes = Math.trunc((now() - new Date(start).getTime()) / MINUTE);
  const short = strings('Map.minutesShort');
  if (minutes < 60) return `${minutes} ${short}`;
  return `${Math.trunc(minutes / 60)} ${strings('Map.hoursShort')} ${minutes % 60} ${short}`;
}

/** A time of the backend in the device's time zone; one without an offset is UTC. */
export function getFormattedDate(time: string, pattern: string): string {
  const date = dayjs.utc(time);
  return date.isValid() ? date.local().format(pattern) : '';
}

/** Start and end in the given pattern, or with their years if these differ. */
export function windowTexts(
  { startTime, endTime }: Pick<Booking, 'startTime' | 'endTime'>,
  pattern = bookingTimePattern(),
) {
  const isSameYear = getFormattedDate(startTime, 'YYYY') === getFormattedDate(endTime, 'YYYY');
  const shown = isSameYear ? pattern : strings('DateFormat.dmyLong');
  return { start: getFormattedDate(startTime, shown), end: getFormattedDate(endTime, shown) };
}

/** A day that the backend names by its midnight in UTC: the same day in every time zone. */
export function getFormattedDay(day: string, pattern: string): string {
  const date = dayjs.utc(day);
  return date.isValid() ? date.format(pattern) : '';
}

/**
 * Groups by the part of a text field before the separator, e.g. by day ("createdAt", "T"). Groups
 * stand in the order of their first records.
 */
export function getItemsListByDate<Field extends string, Item extends { [F in Field]?: string }>(
  list: readonly Item[],
  field: Field,
  separator: string,
): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of list) {
    const text = String(item[field] ?? '');
    const key = text.slice(0, Math.max(0, text.indexOf(separator)));
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}
