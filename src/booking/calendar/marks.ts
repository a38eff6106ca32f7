import dayjs from 'dayjs';
import { now } from '@/core/client/clock';
import type { AvailableSlot, DayAvailability } from '@/core/records/booking';
import type { Prolongation } from '@/map/store/state';
import {
  addDays,
  DAY_END_TIME,
  DAY_START_TIME,
  daysFrom,
  findClosestToGapTimeSlot,
  getISODateString,
  minutesOf,
  timeOf,
} from './times';

/** How a day is drawn, and whether it can be tapped. */
export interface DayMark {
  disableDay?: boolean;
  partiallyAvailableDay?: boolean;
  /** None means the whole day. */
  availableSlots?: AvailableSlot[];
  currentDay?: boolean;
  startingDay?: boolean;
  endingDay?: boolean;
  rangeDay?: boolean;
  /** The present end of the booking that is being extended. */
  minEndDay?: boolean;
}

export type DayMap = Record<string, DayMark>;
type LastEndDay = DayMark & { date: string };

/** What the marks are made from. */
export interface DayChoice {
  availabilityDates: DayMap;
  /** Past days, and days beyond the bookable range. */
  disabledDates: DayMap;
  startingDay?: string;
  endingDay?: string;
  maxPossibleEndDay?: LastEndDay;
  prolongationData?: Prolongation;
  /** While the edited booking's own days are shown, the days around them stay open. */
  showsEditData: boolean;
}

const mapOf = (days: string[], mark: DayMark): DayMap =>
  Object.fromEntries(days.map((day) => [day, mark]));
const firstOfMonth = (day: string) => `${day.slice(0, 8)}01`;
const firstOfNextMonth = (day: string) => firstOfMonth(addDays(firstOfMonth(day), 31));

export const convertAvailabilityDatesListToMap = (days: DayAvailability[]): DayMap =>
  Object.fromEntries(
    days.map(({ date, availableState, availableSlots }) => [
      date,
      {
        disableDay: availableState === 'UNAVAILABLE',
        partiallyAvailableDay: availableState === 'PARTIALLY_AVAILABLE',
        availableSlots,
      },
    ]),
  );

/** All days from the start to the end, open. */
export const getAllDates = (start: string, end: string): DayMap =>
  mapOf(daysFrom(getISODateString(start), addDays(getISODateString(end), 1)), {
    disableDay: false,
  });

/** `maxDays` counts today. */
export function markOutOfBoundsDisabledDates(maxDays: number): DayMap {
  const today = getISODateString();
  const beyond = addDays(today, maxDays);
  const closed = [
    ...daysFrom(firstOfMonth(today), today),
    ...daysFrom(beyond, firstOfNextMonth(beyond)),
  ];
  return mapOf(closed, { disableDay: true });
}

/** How many months after this one the calendar shows. */
export function getMaxMonthRangeFromDays(days: number): number {
  const [today, last] = [dayjs(now()), dayjs(now()).add(days, 'day')];
  return 12 * (last.year() - today.year()) + last.month() - today.month();
}

function isTodayOver({ availableSlots }: DayMark, timeGap: number) {
  const end = availableSlots?.at(-1)?.endTime ?? DAY_END_TIME;
  return findClosestToGapTimeSlot(timeOf(), timeGap) >= minutesOf(end);
}

/** The station's days within the bookable range, without the rider's choice. */
const daysOf = ({ availabilityDates, disabledDates }: DayChoice): DayMap => ({
  ...availabilityDates,
  ...disabledDates,
});

/** Today is closed after its last time. */
export function buildMarkedDates(choice: DayChoice, timeGap?: number): DayMap {
  const { startingDay, endingDay, prolongationData, maxPossibleEndDay: last } = choice;
  const marks = daysOf(choice);
  const mark = (days: string[], fields: DayMark) => {
    for (const day of days) marks[day] = { ...marks[day], ...fields };
  };

  const today = getISODateString();
  const own = marks[today] ?? {};
  const isStartOpen = !startingDay || choice.showsEditData;
  // An edited booking may keep its start.
  const isOver = timeGap && startingDay !== today && isTodayOver(own, timeGap);
  const isClosed = isStartOpen && (own.disableDay || isOver);
  mark([today], { currentDay: true, disableDay: Boolean(isClosed) });
  if (!startingDay) return marks;

  const afterStart = addDays(startingDay, 1);
  mark([startingDay], { startingDay: true });
  if (endingDay) {
    mark([endingDay], { endingDay: true });
    mark(daysFrom(afterStart, endingDay), { rangeDay: true });
  }
  if (prolongationData) {
    const endsOn = getISODateString(prolongationData.minProlongationDate);
    mark([endsOn], { minEndDay: true });
    mark(daysFrom(startingDay, endsOn), { disableDay: true });
    mark(daysFrom(afterStart, endsOn), { rangeDay: true });
  }
  if (last) mark([last.date], last);
  if (choice.showsEditData) return marks;

  mark(daysFrom(firstOfMonth(today), startingDay), { disableDay: true });
  if (last) {
    // The days beyond the range are closed already; the calendar ends with the last of them.
    const lastShown = Object.keys(choice.disabledDates).sort().at(-1) ?? last.date;
    mark(daysFrom(addDays(endingDay ?? last.date, 1), addDays(lastShown, 1)), { disableDay: true });
  }
  return marks;
}

/** The last day on which a booking that starts on this one can end. */
export function findMaxPossibleEndDay(
  startingDay: string,
  choice: DayChoice,
): LastEndDay | undefined {
  const days = daysOf(choice);
  const { partiallyAvailableDay, availableSlots } = days[startingDay] ?? {};
  if (partiallyAvailableDay && availableSlots?.at(-1)?.endTime !== DAY_END_TIME) {
    return { startingDay: true, date: startingDay, availableSlots };
  }
  const [date, mark] =
    Object.entries(days)
      .filter(([day, mark]) => day > startingDay && (mark.disableDay || mark.partiallyAvailableDay))
      .sort(([one], [other]) => (one < other ? -1 : 1))[0] ?? [];
  if (!date || !mark) return undefined;
  if (!mark.disableDay && mark.availableSlots?.[0]?.startTime === DAY_START_TIME) {
    return { ...mark, date };
  }
  // The booking can last until the midnight before that day.
  const midnight = [{ startTime: DAY_START_TIME, endTime: DAY_START_TIME }];
  return { date, disableDay: false, partiallyAvailableDay: false, availableSlots: midnight };
}
