/*
 * Plays a rider's taps against the calendar's state machine at a fixed time, 14:20 on the 10th
 * unless a test moves the clock. The table at the top calls the time generator directly, and one
 * further on asks for the first day of an extension. The rest go through `open`, which keeps the
 * current state in a closure, feeds each action to `transition` and replaces the state with the
 * result. Expectations then read the open days, the choice as one line of text, or the raw state.
 * A test that moves the clock does so before it opens the calendar, because the marks are first
 * built on creation.
 */
import type { DayAvailability } from '@/core/records/booking';
import type { EditedBooking } from '@/map/store/state';
import { convertAvailabilityDatesListToMap } from './marks';
import {
  type CalendarAction,
  type CalendarState,
  createInitialState,
  transition,
} from './selection';
import { createDate, daysFrom, findExtensionDay, generateTimeSlots } from './times';

// The 10th, in whichever zone the tests run, and far from any clock change.
beforeEach(() => jest.useFakeTimers({ now: new Date(2031, 0, 10, 14, 20) }));
afterEach(() => jest.useRealTimers());

/**
 * Doesn't pad, so it takes two-digit days only: 9 would give "2031-01-9", which breaks the
 * comparison of days as texts.
 */
const day = (number: number) => `2031-01-${number}`;
const at = (number: number, time: string) => createDate(day(number), time);
/**
 * The days after today up to and including `last`: 23 gives 13 entries, 11 to 23.
 */
const daysTo = (last: number) => Array.from({ length: last - 10 }, (_, index) => index + 11);
/**
 * Cuts by position, so times need the full "HH:mm": "22:00-23:40" gives 22:00 and 23:40. An empty
 * text gives an empty list, because the filter drops the one empty piece that `split` returns.
 */
const windows = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((window) => ({ startTime: window.slice(0, 5), endTime: window.slice(6) }));

// The columns after the name are day, windows, gap, list, whether the booking starts and ends on
// one day, then the first and last time expected. An end is rounded up to the grid: 14:10 with a
// gap of 30 becomes 14:30. 23:40 becomes 24:00, which is cut off, so 23:30 is the last. A time
// must lie after now, so at 14:20 a grid of 20 minutes begins with 14:40.
test.each<[string, number, string, number, 'start' | 'end', boolean, string, string]>([
  ['a free day', 11, '', 60, 'start', true, '00:00', '23:00'],
  ['a gap that is not supported', 11, '', 45, 'end', true, '00:00', '23:00'],
  ['today', 10, '', 30, 'start', true, '14:30', '23:30'],
  ['today, on the grid', 10, '', 20, 'start', true, '14:40', '23:40'],
  ["today's window", 10, '15:00-23:59', 60, 'start', false, '15:00', '23:00'],
  ["today's hour, its start", 10, '15:00-16:00', 60, 'start', true, '15:00', '15:00'],
  ["today's hour, its end", 10, '15:00-16:00', 60, 'end', true, '16:00', '16:00'],
  ['a window that has begun', 10, '09:00-16:00', 30, 'start', true, '14:30', '15:30'],
  ['one window, its starts', 11, '10:00-14:00', 30, 'start', true, '10:00', '13:30'],
  ['one window, its ends', 11, '10:00-14:00', 30, 'end', true, '10:30', '14:00'],
  ['an end off the grid', 11, '00:00-14:10', 30, 'end', false, '00:00', '14:30'],
  ['an end aligned up to midnight', 11, '22:00-23:40', 30, 'end', false, '22:00', '23:30'],
  ['a day that only begins', 11, '00:00-00:00', 30, 'end', false, '00:00', '00:00'],
])('times of %s', (_, number, free, timeGap, list, isSameDay, first, last) => {
  const isStart = list === 'start';
  const times = generateTimeSlots({
    day: day(number),
    windows: windows(free),
    timeGap,
    isSameDay,
    isStart,
  });
  // A list with a single time yields it twice, as in the rows for today's hour.
  expect([times[0], times.at(-1)]).toEqual([first, last]);
});

/** A calendar of 14 days whose station is closed ("") or has windows on some of them. */
function open(
  days: Record<number, string> = {},
  more: {
    edited?: EditedBooking;
    /**
     * Instants, as `at` makes them. They become the draft's times, apart from the edited booking,
     * which carries the days.
     */
    held?: [start: string, end: string];
    filters?: { startTime: string; endTime: string };
    timeGap?: number;
  } = {},
) {
  // `??` lets a gap of 0 through; the time generator then falls back to 60 minutes. No ending time
  // is preselected here, so without a held one the end falls to the last time in the list.
  const settings = { timeGap: more.timeGap ?? 30, preselectedStartingTime: '08:00' };
  let state: CalendarState = createInitialState({}, 14, settings, {
    editedBooking: more.edited ?? null,
    startTime: more.held?.[0],
    endTime: more.held?.[1],
  });
  const told: string[] = [];
  // Does the caller's part, since `transition` only returns the new state and what has to be told.
  // `told` keeps event names and alerts in the order in which they occur.
  const send = (action: CalendarAction) => {
    const result = transition(state, action);
    state = result.state;
    if (result.event) told.push(result.event[0]);
    if (result.hasNoTimes) told.push('no times');
  };
  const list = Object.entries(days).map(
    ([number, free]): DayAvailability => ({
      date: day(Number(number)),
      availableState: free ? 'PARTIALLY_AVAILABLE' : 'UNAVAILABLE',
      availableSlots: windows(free),
    }),
  );
  const availabilityDates = convertAvailabilityDatesListToMap(list);
  // Can be sent again with the same filters, which shows whether the window is applied a second
  // time.
  const load = () =>
    send({
      type: 'SET_AVAILABILITY_DATES',
      payload: { availabilityDates, calendarFilters: more.filters },
    });
  load();
  return {
    told,
    load,
    clear: () => send({ type: 'CLEAR' }),
    tap: (number: number) => send({ type: 'SELECT_DATE', payload: day(number) }),
    // Looks at the whole of January, so days before today and beyond the limit must be marked as
    // disabled: a day without a mark would count as open.
    openDays: () =>
      daysFrom('2031-01-01', '2031-02-01')
        .filter((each) => !state.markedDates[each]?.disableDay)
        .map((each) => Number(each.slice(8))),
    // Unset parts join as empty texts, so a start day alone trims to just that day, and no choice
    // to "".
    choice: () =>
      [state.startingDay, state.startingTime, state.endingDay, state.endingTime].join(' ').trim(),
    // A function, because each action replaces the state object and a stored one would go stale.
    state: () => state,
  };
}

test('fourteen days are today and thirteen more; today closes with its last window', () => {
  expect(open().openDays()).toEqual([10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23]);
  // The next start on the grid is 14:30 and a booking lasts at least one gap of 30 minutes, so a
  // window must reach 15:00.
  expect(open({ 10: '09:00-14:30' }).openDays()[0]).toBe(11);
  expect(open({ 10: '09:00-15:00' }).openDays()[0]).toBe(10);
});

test.each<[string, number, Record<number, string>, string]>([
  ['23:05', 30, {}, '23:30'],
  ['23:05', 30, { 10: '23:05-23:59' }, '23:30'],
  ['22:05', 60, {}, '23:00'],
  ['22:05', 0, {}, '23:00'],
])('at %s, with a gap of %i, what starts today ends tomorrow', (time, timeGap, days, start) => {
  jest.setSystemTime(new Date(`2031-01-10T${time}`));
  const calendar = open(days, { timeGap });
  expect(calendar.openDays()[0]).toBe(10);
  calendar.tap(10);
  expect(calendar.openDays()[0]).toBe(11);
  calendar.tap(11);
  // The end is the last time of the next day, 23:30 with a gap of 30 and 23:00 with 60, so it has
  // the same minutes as the start.
  expect(calendar.choice()).toBe(`2031-01-10 ${start} 2031-01-11 23:${start.slice(3)}`);
  jest.setSystemTime(new Date('2031-01-10T23:35'));
  // Without a gap in the settings, today stays open however late it is.
  expect(open(days, { timeGap }).openDays()[0]).toBe(timeGap ? 11 : 10);
});

test('late in the evening an edited booking keeps its start', () => {
  jest.setSystemTime(new Date('2031-01-10T23:05'));
  const own = { id: 1, startingDay: day(10), endingDay: day(11) };
  const held: [string, string] = [at(10, '20:00'), at(11, '12:00')];
  const calendar = open({}, { edited: own, held, timeGap: 0 });
  expect(calendar.openDays()[0]).toBe(10);
  calendar.tap(10);
  calendar.tap(12);
  // With a gap of 60 no start is left after 23:05. The held 20:00 is added because it lies on the
  // tapped day, and 12:00 is found among the ends of the 12th.
  expect(calendar.choice()).toBe('2031-01-10 20:00 2031-01-12 12:00');
});

test.each<[string, Record<number, string>, number[], string[]]>([
  ['a closed day', { 14: '' }, [12, 13, 14], ['00:00', '00:00']],
  ['a day that opens late', { 14: '06:00-23:59' }, [12, 13, 14], ['00:00', '00:00']],
  ['a day with a morning', { 13: '00:00-10:00' }, [12, 13], ['00:00', '10:00']],
  ['its own last window', { 12: '09:00-18:00' }, [12], ['09:30', '18:00']],
])('a booking can run until %s, and later days take no tap', (_, days, openDays, ends) => {
  const calendar = open(days);
  calendar.tap(12);
  expect(calendar.openDays()).toEqual(openDays);
  // In the last row this is the 12th again, so the booking starts and ends on one day and its
  // first end is one gap after 09:00.
  calendar.tap(openDays.at(-1) ?? 0);
  const { endingTimeSlots } = calendar.state();
  expect([endingTimeSlots[0], endingTimeSlots.at(-1)]).toEqual(ends);
});

test('over a night, only the windows that meet at midnight count', () => {
  const calendar = open({ 12: '08:00-10:00 18:00-23:59', 13: '00:00-09:00 15:00-23:59' });
  calendar.tap(12);
  calendar.tap(13);
  // The start comes from the last window of the 12th and the end from the first of the 13th. 08:00
  // is the preselected start, but it lies in the morning window, which doesn't lead into the
  // night.
  expect(calendar.choice()).toBe('2031-01-12 18:00 2031-01-13 09:00');
  const { startingTimeSlots, endingTimeSlots } = calendar.state();
  expect([startingTimeSlots[0], endingTimeSlots.at(-1)]).toEqual(['18:00', '09:00']);
});

test("two taps preselect the tenant's times; days without free times are deselected", () => {
  const calendar = open({ 15: '23:30-23:59' });
  calendar.tap(11);
  calendar.tap(12);
  // Ignored, because the second tap has opened the time sheet; no event is told for it either.
  calendar.tap(13);
  expect(calendar.choice()).toBe('2031-01-11 08:00 2031-01-12 23:30');
  calendar.clear();
  calendar.tap(15);
  expect(calendar.openDays()).not.toContain(15);
  // `transition` doesn't check whether a day is disabled. From 23:30 the earliest end would be
  // 24:00, so no booking fits on this day and the choice is reset.
  calendar.tap(15);
  expect(calendar.choice()).toBe('');
  expect(calendar.told).toEqual([
    'pickup_date_picked',
    'return_date_picked',
    'pickup_date_picked',
    'no times',
  ]);
});

const edited = { id: 1, startingDay: day(15), endingDay: day(16) };

test.each<[string, Record<number, string>, number[], string]>([
  ['keeps its times', {}, [12, 13], '2031-01-12 21:00 2031-01-13 07:30'],
  ['loses one that is taken', { 12: '22:00-23:59' }, [12, 13], '2031-01-12 22:00 2031-01-13 07:30'],
  ['never ends before it starts', {}, [12, 12], '2031-01-12 21:00 2031-01-12 23:30'],
])('a booking that is moved %s', (_, days, taps, choice) => {
  const calendar = open(days, { edited, held: [at(15, '21:00'), at(16, '07:30')] });
  taps.forEach(calendar.tap);
  // Held times are looked up by their time of day. When 21:00 is taken, 08:00 isn't free either,
  // so the first start, 22:00, is used. On a single day 07:30 would lie before 21:00, so the last
  // end, 23:30, replaces it.
  expect(calendar.choice()).toBe(choice);
});

// It is 14:20, and the station's first window begins at the next full hour.
test.each([
  ['15:00', '17:00'],
  ['14:00', '17:00'],
  ['15:10', '17:00'],
])('an edit of today keeps its start at %s', (start, end) => {
  const own = { id: 1, startingDay: day(10), endingDay: day(10) };
  const held: [string, string] = [at(10, start), at(10, end)];
  const calendar = open({ 10: '15:00-20:00' }, { edited: own, held });
  // The booking has both its days, so this tap begins a new choice and the next one ends it on the
  // same day.
  calendar.tap(10);
  calendar.tap(10);
  expect(calendar.choice()).toBe(`2031-01-10 ${start} 2031-01-10 ${end}`);
});

test("an edit shows the booking's days, and the first tap begins a new choice, even before them", () => {
  const calendar = open({}, { edited });
  expect(calendar.openDays()).toHaveLength(14);
  calendar.tap(12);
  expect(calendar.choice()).toBe(day(12));
  // Goes back to the draft with which the calendar was opened, not to an empty choice.
  calendar.clear();
  expect(calendar.state()).toMatchObject({ startingDay: day(15), endingDay: day(16) });
});

test('an edit opens no day that a new booking could not have', () => {
  const calendar = open({ 10: '', 18: '' }, { edited });
  expect(calendar.openDays()).toEqual([11, 12, 13, 14, 15, 16, 17, 19, 20, 21, 22, 23]);
  // The booking's old end is drawn as an ordinary day, even if it is the last possible one.
  const short = open({ 16: '00:00-10:00' }, { edited });
  short.tap(12);
  expect(short.state().markedDates[day(16)]).not.toHaveProperty('endingDay');
});

test('an extension ends between its limits, though its start day has no time left', () => {
  jest.setSystemTime(new Date(2031, 0, 10, 23, 45));
  const prolong = { minProlongationDate: at(11, '12:00'), maxProlongationDate: at(13, '18:00') };
  const calendar = open({}, { edited: { id: 1, startingDay: day(10), prolong } });
  expect(calendar.openDays()).toEqual([11, 12, 13]);
  // One tap is enough: an extension has its start day and no end day yet, so the tap chooses the
  // end.
  calendar.tap(11);
  expect(calendar.state().endingTimeSlots[0]).toBe('12:00');
  calendar.clear();
  calendar.tap(13);
  expect(calendar.state()).toMatchObject({ startingDay: day(10), endingTime: '18:00' });
});

// It is 14:20, and times lie half an hour apart.
test.each<[string, string, string, number[], string]>([
  ['with the next booking close behind', '16:00', at(10, '16:40'), [10], '16:00 16:30'],
  ['of a ride that is late', '14:00', at(10, '15:10'), [10], '14:30 15:00'],
  ['that has no time left today', '23:40', at(11, '00:30'), [10, 11], '00:00 00:30'],
])('an extension %s', (_, presentEnd, latest, days, times) => {
  // Both limits count as possible ends, so 16:00 is offered, and 16:30 is the last before 16:40.
  // For the late ride the list begins after now, at 14:30. After 23:40 the next time on the grid
  // is midnight, which belongs to the 11th.
  const prolong = { minProlongationDate: at(10, presentEnd), maxProlongationDate: latest };
  const calendar = open({}, { edited: { id: 1, startingDay: day(10), prolong } });
  expect(calendar.openDays()).toEqual(days);
  calendar.tap(days.at(-1) ?? 0);
  expect(calendar.state().endingTimeSlots).toEqual(times.split(' '));
});

test('an extension ends within the days that the operator allows, also where nothing is booked after it', () => {
  // The limit would allow 22 days counted from today, but the smaller number wins, the calendar's
  // 14.
  const prolong = { minProlongationDate: at(10, '16:00'), maxProlongationDate: at(31, '00:00') };
  const calendar = open({}, { edited: { id: 1, startingDay: day(10), prolong } });
  expect(calendar.openDays()).toEqual([10, ...daysTo(23)]);
});

test.each([
  ['16:00', '16:20'],
  ['14:00', '14:25'],
])('a ride until %s that may last until %s cannot be extended', (presentEnd, latest) => {
  const limits = {
    minProlongationDate: at(10, presentEnd),
    maxProlongationDate: at(10, latest),
  };
  // The new end must be later than the present one: up to 16:20 the grid offers only 16:00 itself.
  // In the second row the next time after 14:20 is 14:30, past the limit.
  expect(findExtensionDay(limits, 30)).toBeUndefined();
});

describe("the filters' window", () => {
  const filters = () => ({ startTime: at(12, '09:40'), endTime: at(13, '17:00') });

  test('is preselected once, on the grid', () => {
    const calendar = open({}, { filters: filters() });
    // 09:40 is 10 minutes from 09:30 and 20 from 10:00, so the nearer one is taken.
    expect(calendar.choice()).toBe('2031-01-12 09:30 2031-01-13 17:00');
    expect(calendar.told).toEqual([]);
    calendar.clear();
    // Clearing keeps the note that the filters have been tried, so loading them again chooses
    // nothing.
    calendar.load();
    expect(calendar.choice()).toBe('');
  });

  test.each<[string, Record<number, string>]>([
    ['on its last day', { 13: '' }],
    ['at its end', { 13: '00:00-12:00' }],
    ['at its start', { 12: '15:00-23:59' }],
  ])('is not chosen where the station is closed %s', (_, days) => {
    // A preselected time must lie less than 60 minutes from the wanted one. An end at 12:00 is 300
    // minutes from 17:00, and a start at 15:00 is 320 from 09:40.
    expect(open(days, { filters: filters() }).choice()).toBe('');
  });

  test('never replaces an edit', () => {
    // The edited booking already sets a start day, which is enough to leave the filters out and
    // the time sheet shut.
    expect(open({}, { filters: filters(), edited }).state()).toMatchObject({
      startingDay: day(15),
      showTimeSlots: false,
    });
  });
});
