/*
 * Checks which opening hours apply at a given moment, and that `isOpenNow` agrees with the text
 * shown. Each test sets the clock before it asks. The moments carry no offset, so they are local
 * times on the days from Friday to Monday.
 */
import type { OpeningTimeEntry } from '../records/branch';
import { getTodaysWorkingHours, isOpenNow, mapTimeEntriesToDaysInfo } from './openingHours';

/**
 * The closing entry bears the name of the opening day, even if the place closes after midnight.
 * Without `from`, the opening entry has no time, which stands for a whole day.
 */
const hours = (day: string, from?: string, to?: string): OpeningTimeEntry[] => [
  { day, state: 'OPEN', time: from },
  ...(to ? [{ day, state: 'CLOSE', time: to }] : []),
];
const FRIDAY = '2027-01-08';
const SATURDAY = '2027-01-09';
const SUNDAY = '2027-01-10';
const MONDAY = '2027-01-11';
const night = [...hours('FRIDAY', '18:00:00', '03:00:00'), ...hours('SATURDAY', '09:00', '13:00')];

afterEach(() => jest.useRealTimers());

test.each([
  ['before it opens', night, `${FRIDAY}T17:59:59`, ''],
  ['as it opens', night, `${FRIDAY}T18:00:00`, '18:00 - 03:00'],
  ['past midnight, whatever the new day says', night, `${SATURDAY}T02:00:00`, '18:00 - 03:00'],
  ['as it closes', night, `${SATURDAY}T03:00:00`, '18:00 - 03:00'],
  ['after it has closed', night, `${SATURDAY}T03:01:00`, ''],
  ['in the small hours before its evening', night, `${FRIDAY}T02:00:00`, ''],
  ["in the new day's own hours", night, `${SATURDAY}T10:00:00`, '09:00 - 13:00'],
  ['on a day without entries', night, `${SUNDAY}T10:00:00`, ''],
  ['across the weekend', hours('SUNDAY', '22:00', '02:00'), `${MONDAY}T01:00:00`, '22:00 - 02:00'],
  ['around the clock', [...night, ...hours('MONDAY')], `${MONDAY}T23:59:00`, '00:00 - 00:00'],
  ['without a closing time', hours('MONDAY', '08:00'), `${MONDAY}T10:00:00`, ''],
])('%s', (_, entries, now, shown) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(getTodaysWorkingHours(mapTimeEntriesToDaysInfo(entries))).toBe(shown);
  // An empty text has to mean closed, and any other text open.
  expect(isOpenNow(entries)).toBe(shown !== '');
});

test('a place that names no time is always open', () => {
  jest.useFakeTimers({ now: new Date(`${FRIDAY}T03:00:00`) });
  // Monday's entry names no time, so the place counts as open even on this Friday; in the table
  // above, Sunday is closed because other days do name times.
  for (const entries of [undefined, [], hours('MONDAY')]) expect(isOpenNow(entries)).toBe(true);
});
