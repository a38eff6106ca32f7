import dayjs, { type Dayjs } from 'dayjs';
import { now } from '../client/clock';
import { DAYS, OPEN } from '../constants';
import type { OpeningTimeEntry } from '../records/branch';

interface DayHours {
  /** "HH:MM". */
  openingTime?: string;
  closingTime?: string;
}

/** By the day's upper-case English name. A day without entries has no record. */
export type DaysInfo = Partial<Record<string, DayHours>>;

const MIDNIGHT = '00:00';

export function mapTimeEntriesToDaysInfo(entries?: readonly OpeningTimeEntry[]) {
  if (!entries) return null;
  const days = new Map<string, DayHours>();
  for (const { day, state, time } of entries) {
    const hours = days.get(day) ?? {};
    const clock = String(time ?? '').slice(0, 5) || undefined;
    if (state !== OPEN) hours.closingTime = clock;
    else if (clock) hours.openingTime = clock;
    else Object.assign(hours, { openingTime: MIDNIGHT, closingTime: MIDNIGHT });
    days.set(day, hours);
  }
  const daysInfo: DaysInfo = Object.fromEntries(days);
  return daysInfo;
}

export const checkIsAlwaysOpen = (entries: readonly OpeningTimeEntry[]) =>
  entries.every(({ state, time }) => state === OPEN && !time);

function at(day: Dayjs, clock: string) {
  const [hour = 0, minute = 0] = clock.split(':').map(Number);
  return day.startOf('day').hour(hour).minute(minute).valueOf();
}

/** The hours that apply now. Last night's come first, because they last until their closing time. */
function findPresentHours(daysInfo: DaysInfo | null): DayHours | undefined {
  const time = now();
  for (const day of [dayjs(time).subtract(1, 'day'), dayjs(time)]) {
    // `day()` counts from Sunday in every language.
    const hours = daysInfo?.[DAYS[(day.day() + 6) % 7] ?? ''];
    const { openingTime: opening, closingTime: closing } = hours ?? {};
    if (!opening || !closing) continue;
    const endsNextDay = closing < opening || (opening === MIDNIGHT && closing === MIDNIGHT);
    const end = at(endsNextDay ? day.add(1, 'day') : day, closing);
    if (at(day, opening) <= time && time <= end) return hours;
  }
  return undefined;
}

/** In the device's time zone: a station's own is not known. */
export const checkIsOpenNow = (daysInfo: DaysInfo | null) => Boolean(findPresentHours(daysInfo));

/** "08:00 - 18:00"; empty without both times. */
export const hoursText = (hours?: DayHours) =>
  hours?.openingTime && hours.closingTime ? `${hours.openingTime} - ${hours.closingTime}` : '';

/** The opening hours that apply now; empty while it is closed. */
export const getTodaysWorkingHours = (daysInfo: DaysInfo | null) =>
  hoursText(findPresentHours(daysInfo));

/** A place that names no hours is always open. */
export const isOpenNow = (entries?: readonly OpeningTimeEntry[]) =>
  checkIsAlwaysOpen(entries ?? []) || checkIsOpenNow(mapTimeEntriesToDaysInfo(entries));
