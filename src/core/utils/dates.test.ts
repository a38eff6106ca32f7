/*
 * Checks durations, time zone conversion, date patterns and grouping by day, with the clock frozen
 * at 10:00 UTC on 1 May 2024. The unit texts are added once, before the first test, because
 * durations are built from them. Where a result depends on the device's time zone, the expected
 * value is worked out with Date instead of being written down.
 */
import { addTexts, getLocaleActiveCode } from '../texts/strings';
import { getDuration, getFormattedDate, getItemsListByDate, windowTexts } from './dates';

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000);

beforeAll(() => addTexts(getLocaleActiveCode(), { Map: { minutesShort: 'min', hoursShort: 'h' } }));
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-05-01T10:00:00Z') }));
afterEach(() => jest.useRealTimers());

// Parts of a minute are cut off, not rounded, so 59.99 stays below the hour; days are not split
// off, so 25 hours remain hours.
test.each([
  [59.99, '59 min'],
  [60, '1 h 0 min'],
  [75, '1 h 15 min'],
  [60 * 25, '25 h 0 min'],
  [-5, '-5 min'],
])('%d minutes are "%s"', (minutes, expected) => {
  expect(getDuration(minutesAgo(minutes))).toBe(expected);
  expect(getDuration(minutesAgo(minutes).toISOString())).toBe(expected);
});

test.each([
  '2024-01-31T23:30:00Z',
  '2024-01-31T23:30:00.123Z',
  '2024-01-31T23:30:00',
  '2024-01-31 23:30:00',
  '2024-02-01T04:30:00+05:00',
])('%s is shown in the time zone of the device', (time) => {
  // Months count from 0 here, so this is 31 January; 04:30 at +05:00 is the same instant.
  const local = new Date(Date.UTC(2024, 0, 31, 23, 30));
  const two = (value: number) => String(value).padStart(2, '0');
  expect(getFormattedDate(time, 'D.M.YYYY [at] HH:mm')).toBe(
    `${local.getDate()}.${local.getMonth() + 1}.2024 at ${two(local.getHours())}:${two(local.getMinutes())}`,
  );
});

test('dates are written as the screens ask for them, and an unreadable one as nothing', () => {
  expect(getFormattedDate('2024-05-03T12:00:00Z', 'Do [of] MMMM')).toBe('3rd of May');
  expect(getFormattedDate('soon', 'YYYY')).toBe('');
});

test('records are grouped by day in the order of their first appearance', () => {
  const entries = [
    { createdAt: '2024-05-02T08:00:00Z', id: 1 },
    { createdAt: '2024-05-01T22:00:00Z', id: 2 },
    { createdAt: '2024-05-02T07:00:00Z', id: 3 },
    { createdAt: 'unknown', id: 4 },
  ];
  // The key is cut from the text as sent, without time zone conversion. "unknown" has no "T", so
  // its key is empty, but the record is kept.
  const days = [...getItemsListByDate(entries, 'createdAt', 'T')];
  expect(days.map(([day, list]) => [day, list.map(({ id }) => id)])).toEqual([
    ['2024-05-02', [1, 3]],
    ['2024-05-01', [2]],
    ['', [4]],
  ]);
});

test('a booking across New Year names both years', () => {
  // A time without an offset is read as local, so windowTexts gets back the same clock time in any
  // zone.
  const local = (time: string) => new Date(time).toISOString();
  const booking = { startTime: local('2026-12-30T09:30'), endTime: local('2027-01-02T10:00') };
  expect(windowTexts(booking)).toEqual({
    start: '30.12.2026 09:30',
    end: '02.01.2027 10:00',
  });
});
