/*
 * Checks `countdownText` where its output changes: below zero, under a second, and at two- and
 * three-digit hours.
 */
import { countdownText } from './countdown';

const HOUR = 3_600_000;

test.each([
  [0, '00:00'],
  [-5000, '00:00'],
  [999, '00:00'],
  [61_000, '01:01'],
  [HOUR - 1, '59:59'],
  [HOUR, '01:00:00'],
  [25 * HOUR, '25:00:00'],
  [100 * HOUR + 1000, '100:00:01'],
])('%d milliseconds left: %s', (left, text) => {
  expect(countdownText(left)).toBe(text);
});
