import type { SettingsDocument } from '@/core/settings/types';
import type { BookingData, BookingFilters } from '@/map/store/state';
import { type BookingEvent, BookingAnalyticsEvents as Events } from '../analytics';
import {
  buildMarkedDates,
  type DayChoice,
  type DayMap,
  findMaxPossibleEndDay,
  markOutOfBoundsDisabledDates,
} from './marks';
import {
  countDaysUntil,
  DEFAULT_TIME_GAP,
  generateExtensionTimes,
  generateTimeSlots,
  getISODateString,
  minutesOf,
  timeOf,
} from './times';

type Settings = Partial<SettingsDocument['booking']['properties']>;

type Draft = Pick<BookingData, 'editedBooking'> &
  Partial<Pick<BookingData, 'startTime' | 'endTime'>>;

/** The rider's choice of days and times. Held by the calendar, not by the store. */
export interface CalendarState extends DayChoice {
  markedDates: DayMap;
  startingTime?: string;
  endingTime?: string;
  startingTimeSlots: string[];
  endingTimeSlots: string[];
  /** The time sheet is open, and days can't be tapped. */
  showTimeSlots: boolean;
  /** The filters' window has been tried, whether it was free or not. */
  hasMetFilters: boolean;
  maxDays: number;
  settings: Settings;
  /** The draft as it was when the calendar opened. */
  bookingData: Draft;
}

export type CalendarAction =
  | { type: 'SELECT_DATE' | 'SELECT_START_TIME' | 'SELECT_END_TIME'; payload: string }
  | {
      type: 'SET_AVAILABILITY_DATES';
      /** Missing in the filters' own calendar. */
      payload: { availabilityDates: DayMap; calendarFilters?: BookingFilters['calendar'] };
    }
  | { type: 'CLEAR' };

/** The next state, and what has to be done once because of it. */
interface Transition {
  state: CalendarState;
  event?: [name: BookingEvent, parameters: Record<string, string>];
  /** The chosen days have no free time: the rider is told why they are deselected. */
  hasNoTimes?: true;
}

const marked = (state: CalendarState): CalendarState => ({
  ...state,
  markedDates: buildMarkedDates(state, state.settings.timeGap),
});

export function createInitialState(
  availabilityDates: DayMap,
  bookableDays: number,
  settings: Settings,
  bookingData: CalendarState['bookingData'],
): CalendarState {
  const { startingDay, endingDay, prolong } = bookingData.editedBooking ?? {};
  const maxDays = prolong
    ? Math.min(bookableDays, countDaysUntil(prolong.maxProlongationDate))
    : bookableDays;
  return marked({
    availabilityDates,
    disabledDates: markOutOfBoundsDisabledDates(maxDays),
    markedDates: {},
    startingDay,
    endingDay: prolong ? undefined : endingDay,
    prolongationData: prolong,
    showsEditData: Boolean(bookingData.editedBooking) && !prolong,
    startingTimeSlots: [],
    endingTimeSlots: [],
    showTimeSlots: false,
    hasMetFilters: false,
    maxDays,
    settings,
    bookingData,
  });
}

function resetState(state: CalendarState): CalendarState {
  const { availabilityDates, maxDays, settings, bookingData, hasMetFilters } = state;
  return {
    ...createInitialState(availabilityDates, maxDays, settings, bookingData),
    hasMetFilters,
  };
}

function chooseStartDay(state: CalendarState, day: string): Transition {
  const next = marked({
    ...state,
    startingDay: day,
    endingDay: undefined,
    maxPossibleEndDay: findMaxPossibleEndDay(day, state),
    showsEditData: false,
  });
  // Too little of the day may be left for the booking to end on it. If no other day is open either, this one stays
  // open, so that a tap tells the rider why.
  if (next.maxPossibleEndDay?.date !== day && !withDays(next, day, day)) {
    next.markedDates[day] = { ...next.markedDates[day], disableDay: true };
  }
  return { state: next, event: [Events.PickUpDatePicked, { date: day }] };
}

/** An edited booking can keep its start, even if that has passed or is off the grid. */
function withOwnStart(times: string[], day: string, { editedBooking, startTime }: Draft) {
  if (!editedBooking || !startTime || getISODateString(startTime) !== day) return times;
  return [...new Set([...times, timeOf(startTime)])].sort();
}

/** The state with both days and their times, and the sheet open. Undefined when no booking fits between them. */
function withDays(state: CalendarState, startingDay: string, endingDay: string) {
  const next = marked({ ...state, startingDay, endingDay, showTimeSlots: true });
  const { prolongationData: limits, settings, bookingData } = state;
  const isSameDay = startingDay === endingDay;
  const windowsOn = (day: string, isStart: boolean) => {
    const windows = next.markedDates[day]?.availableSlots;
    if (isSameDay) return windows;
    // With a night between them, only the last window leads into it and the first one out of it.
    return isStart ? windows?.slice(-1) : windows?.slice(0, 1);
  };
  const listOf = (day: string, isStart: boolean) =>
    generateTimeSlots({
      day,
      windows: windowsOn(day, isStart),
      timeGap: settings.timeGap,
      isSameDay,
      isStart,
    });
  // An extension keeps its start.
  const startingTimeSlots = limits
    ? []
    : withOwnStart(listOf(startingDay, true), startingDay, bookingData);
  const endingTimeSlots = limits
    ? generateExtensionTimes(endingDay, limits, settings.timeGap)
    : listOf(endingDay, false);
  const last = endingTimeSlots.at(-1);
  if (!last) return undefined;
  if (!limits) {
    const [first] = startingTimeSlots;
    if (!first || (isSameDay && last <= first)) return undefined;
  }
  return { ...next, startingTimeSlots, endingTimeSlots };
}

/** The preselected times: the edited booking's own if they are free, else those in the tenant's settings. */
function firstTimes(state: CalendarState) {
  const { settings, bookingData, startingTimeSlots: starts, endingTimeSlots: ends } = state;
  const { startTime, endTime } = state.prolongationData ? {} : bookingData;
  const find = (times: string[], own?: string, usual?: string) =>
    [own && timeOf(own), usual].find((wanted) => times.some((time) => time === wanted));
  const startingTime = find(starts, startTime, settings.preselectedStartingTime) ?? starts[0];
  const endingTime = find(ends, endTime, settings.preselectedEndingTime);
  const isSameDay = state.startingDay === state.endingDay;
  const isAfter = endingTime && !(isSameDay && startingTime && endingTime <= startingTime);
  return { startingTime, endingTime: isAfter ? endingTime : ends.at(-1) };
}

function chooseEndDay(state: CalendarState, startingDay: string, day: string): Transition {
  if (day < startingDay) return { state };
  const next = withDays(state, startingDay, day);
  if (!next) return { state: resetState(state), hasNoTimes: true };
  return {
    state: { ...next, ...firstTimes(next) },
    event: [Events.ReturnDatePicked, { date: day }],
  };
}

/** The nearest time on the list's grid, unless the list ends before it. */
function nearestTime(times: string[], instant: string) {
  const distances = times.map((time) => Math.abs(minutesOf(time) - minutesOf(timeOf(instant))));
  const distance = Math.min(...distances);
  return distance < DEFAULT_TIME_GAP ? times[distances.indexOf(distance)] : undefined;
}

/** Applies the filters' window, unless a day is chosen or the station has no such window. */
function preselectCalendarValues(state: CalendarState, window: BookingFilters['calendar'] = {}) {
  const { startTime, endTime } = window;
  if (!startTime || !endTime || state.hasMetFilters || state.startingDay) return state;
  const [startingDay, endingDay] = [getISODateString(startTime), getISODateString(endTime)];
  const isClosed = ({ markedDates }: CalendarState, day: string) => markedDates[day]?.disableDay;
  if (isClosed(marked(state), startingDay)) return state;
  const begun = chooseStartDay(state, startingDay).state;
  const next = !isClosed(begun, endingDay) && withDays(begun, startingDay, endingDay);
  if (!next) return state;
  const startingTime = nearestTime(next.startingTimeSlots, startTime);
  const endingTime = nearestTime(next.endingTimeSlots, endTime);
  return startingTime && endingTime ? { ...next, startingTime, endingTime } : state;
}

/** Pure: the caller sends the event and shows the alert. */
export function transition(state: CalendarState, action: CalendarAction): Transition {
  switch (action.type) {
    case 'SELECT_DATE': {
      const { showTimeSlots, startingDay, endingDay, prolongationData } = state;
      if (showTimeSlots) return { state };
      return !startingDay || (endingDay && !prolongationData)
        ? chooseStartDay(state, action.payload)
        : chooseEndDay(state, startingDay, action.payload);
    }
    case 'SELECT_START_TIME': {
      const time = action.payload;
      if (time === state.startingTime) return { state };
      return {
        state: { ...state, startingTime: time },
        event: [Events.PickUpTimeSelected, { time }],
      };
    }
    case 'SELECT_END_TIME': {
      const time = action.payload;
      if (time === state.endingTime) return { state };
      return {
        state: { ...state, endingTime: time },
        event: [Events.ReturnTimeSelected, { time }],
      };
    }
    case 'SET_AVAILABILITY_DATES': {
      const { availabilityDates, calendarFilters } = action.payload;
      const next = preselectCalendarValues({ ...state, availabilityDates }, calendarFilters);
      return { state: marked({ ...next, hasMetFilters: true }) };
    }
    case 'CLEAR':
      return { state: resetState(state) };
  }
}
