import dayjs from 'dayjs';
import { now } from '@/core/client/clock';
import type { AvailableSlot } from '@/core/records/booking';
import { INSTANT, ISO_DAY } from '@/core/utils/dates';
import { twoDigits } from '@/core/utils/time';
import type { Prolongation } from '@/map/store/state';

/*
 * Days are "YYYY-MM-DD" and times "HH:mm" on the device's clock; both compare as texts. An instant
 * carries the device's offset.
 */

export const DAY_START_TIME = '00:00';
/** A window that ends here runs on into the next day. */
export const DAY_END_TIME = '23:59';
export const DEFAULT_TIME_GAP = 60;
const SUPPORTED_TIME_GAPS = [5, 10, 15, 20, 30, 60];
export const DEFAULT_MAX_DATE_RANGE = 60;
const DAY_MINUTES = 24 * 60;

/** Without an instant, today. */
export const getISODateString = (instant: string | number = now()) =>
  dayjs(instant).format(ISO_DAY);
/** Without an instant, now. */
export const timeOf = (instant: string | number = now()) => dayjs(instant).format('HH:mm');

/** By the calendar: the day of a clock change does not have 24 hours. */
export const addDays = (day: string, count: number) =>
  dayjs(`${day}T12:00`).add(count, 'day').format(ISO_DAY);

/** From `first` up to, but without, `until`. */
export function daysFrom(first: string, until: string): string[] {
  const days: string[] = [];
  for (let day = first; day < until; day = addDays(day, 1)) days.push(day);
  return days;
}

/** Today and the instant's day count, too. */
export const countDaysUntil = (instant: string) =>
  dayjs(instant).startOf('day').diff(dayjs(now()).startOf('day'), 'day') + 1;

/** A time that a clock change brings twice means the first. */
export const createDate = (day: string, time?: string) =>
  dayjs(`${day}T${time?.includes(':') ? time : DAY_START_TIME}`).format(INSTANT);

export function minutesOf(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 60 + minute;
}

const timeAt = (minutes: number) =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;

/** The gap between two times, as a tenant's settings have it. */
export const gapOf = (timeGap?: number) =>
  timeGap && SUPPORTED_TIME_GAPS.includes(timeGap) ? timeGap : DEFAULT_TIME_GAP;

/** The minute of the day at which the hour's grid has its next line, or the time itself on one. */
export function findClosestToGapTimeSlot(time: string, gap: number): number {
  const minute = minutesOf(time) % 60;
  return minutesOf(time) - minute + Math.ceil(minute / gap) * gap;
}

interface TimeList {
  day: string;
  /** None means the whole day. */
  windows?: AvailableSlot[];
  timeGap?: number;
  isSameDay: boolean;
  isStart: boolean;
}

/** The pick-up or the return times that a day offers. */
export function generateTimeSlots({ day, windows = [], timeGap, isSameDay, isStart }: TimeList) {
  const [first] = windows;
  const endsAtMidnight = first?.startTime === DAY_START_TIME && first.endTime === DAY_START_TIME;
  if (!isStart && windows.length === 1 && endsAtMidnight) return [DAY_START_TIME];

  const gap = gapOf(timeGap);
  const wholeDay = { startTime: DAY_START_TIME, endTime: DAY_END_TIME };
  const times = new Set<string>();
  for (const { startTime, endTime } of first ? windows : [wholeDay]) {
    let from = findClosestToGapTimeSlot(startTime, gap);
    let until = findClosestToGapTimeSlot(endTime, gap);
    // A booking within one window lasts at least one gap.
    if (first && isSameDay) {
      if (isStart) until -= gap;
      else from += gap;
    }
    if (endTime !== DAY_END_TIME) until += 1;
    // 24:00 would be written "00:00", which is the beginning of this day.
    for (let at = from; at < Math.min(until, DAY_MINUTES); at += gap) times.add(timeAt(at));
  }
  return [...times].filter((time) => {
    const instant = dayjs(`${day}T${time}`);
    // A time that a clock change skips would turn into another one.
    return 60 * instant.hour() + instant.minute() === minutesOf(time) && instant.valueOf() > now();
  });
}

/** The next time at which a booking can begin. */
export function findNextStart(timeGap?: number): string {
  const today = getISODateString();
  const [time] = generateTimeSlots({ day: today, timeGap, isSameDay: false, isStart: true });
  return time ? createDate(today, time) : createDate(addDays(today, 1));
}

/** An extension's return times of a day. The rider has the vehicle: only the two limits count. */
export function generateExtensionTimes(day: string, limits: Prolongation, timeGap?: number) {
  const [earliest, latest] = [limits.minProlongationDate, limits.maxProlongationDate];
  return generateTimeSlots({ day, timeGap, isSameDay: false, isStart: false }).filter((time) => {
    const instant = Date.parse(createDate(day, time));
    return Date.parse(earliest) <= instant && instant <= Date.parse(latest);
  });
}

/** The first day on which an extended booking can end later than it does now; without one it can't be extended. */
export function findExtensionDay(limits: Prolongation, timeGap?: number): string | undefined {
  const presentEnd = Date.parse(limits.minProlongationDate);
  const first = getISODateString(Math.max(presentEnd, now()));
  return [first, addDays(first, 1)].find((day) =>
    generateExtensionTimes(day, limits, timeGap).some(
      (time) => Date.parse(createDate(day, time)) > presentEnd,
    ),
  );
}
