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
/** A window that ends at this time goes on into the next day. */
export const DAY_END_TIME = '23:59';
export const DEFAULT_TIME_GAP = 60;
const SUPPORTED_TIME_GAPS = [5, 10, 15, 20, 30, 60];
export const DEFAULT_MAX_DATE_RANGE = 60;
const DAY_MINUTES = 24 * 60;

/** Today by default. */
export const getISODateString = (instant: string | number = now()) =>
  dayjs(instant).format(ISO_DAY);
/** Now by default. */
export const timeOf = (instant: string | number = now()) => dayjs(instant).format('HH:mm');

/** Counts calendar days, because a day with a clock change doesn't have 24 hours. */
export const addDays = (day: string, count: number) =>
  dayjs(`${day}T12:00`).add(count, 'day').format(ISO_DAY);

/** All days from `first`, without `until`. */
export function daysFrom(first: string, until: string): string[] {
  const days: string[] = [];
  for (let day = first; day < until; day = addDays(day, 1)) days.push(day);
  return days;
}

/** Counts today and the instant's own day. */
export const countDaysUntil = (instant: string) =>
  dayjs(instant).startOf('day').diff(dayjs(now()).startOf('day'), 'day') + 1;

/** When a clock change repeats a time, its first occurrence counts. */
export const createDate = (day: string, time?: string) =>
  dayjs(`${day}T${time?.includes(':') ? time : DAY_START_TIME}`).format(INSTANT);

export function minutesOf(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 60 + minute;
}

const timeAt = (minutes: number) =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;

/** Minutes between two times, from the tenant's settings. */
const gapOf = (timeGap?: number) =>
  timeGap && SUPPORTED_TIME_GAPS.includes(timeGap) ? timeGap : DEFAULT_TIME_GAP;

/** The first minute on the grid that is not before the time. */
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

/** The times of a day at which a booking can start or end. */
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
    // Not up to 24:00: it would be written "00:00", the beginning of this day.
    for (let at = from; at < Math.min(until, DAY_MINUTES); at += gap) times.add(timeAt(at));
  }
  return [...times].filter((time) => {
    const instant = dayjs(`${day}T${time}`);
    // Leaves out times that a clock change skips.
    return 60 * instant.hour() + instant.minute() === minutesOf(time) && instant.valueOf() > now();
  });
}

/** The next time at which a booking can start. */
export function findNextStart(timeGap?: number): string {
  const today = getISODateString();
  const [time] = generateTimeSlots({ day: today, timeGap, isSameDay: false, isStart: true });
  return time ? createDate(today, time) : createDate(addDays(today, 1));
}

/**
 * The times of a day at which an extended booking can end. The rider already has the vehicle, so only the two limits
 * count, not the station's windows.
 */
export function generateExtensionTimes(day: string, limits: Prolongation, timeGap?: number) {
  const [earliest, latest] = [limits.minProlongationDate, limits.maxProlongationDate];
  return generateTimeSlots({ day, timeGap, isSameDay: false, isStart: false }).filter((time) => {
    const instant = Date.parse(createDate(day, time));
    return Date.parse(earliest) <= instant && instant <= Date.parse(latest);
  });
}

/** The first day on which an extended booking can end. Undefined when it can't be extended. */
export function findExtensionDay(limits: Prolongation, timeGap?: number): string | undefined {
  const presentEnd = Date.parse(limits.minProlongationDate);
  const first = getISODateString(Math.max(presentEnd, now()));
  return [first, addDays(first, 1)].find((day) =>
    generateExtensionTimes(day, limits, timeGap).some(
      (time) => Date.parse(createDate(day, time)) > presentEnd,
    ),
  );
}
