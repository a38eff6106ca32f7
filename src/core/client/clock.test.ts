/*
 * Checks how far the app's clock moves from the phone's after answers with given dates and
 * durations. The phone's time is fixed, so the difference comes from the answers alone.
 */
import { HOUR, MINUTE, SECOND } from '../utils/time';

/**
 * Months count from 0, so 5 is June.
 */
const NOON = Date.UTC(2030, 5, 1, 12);

/** How far the app's time is ahead of a phone that shows noon, after answers with these dates. */
function aheadAfter(...answers: { date: number; took?: number }[]) {
  jest.spyOn(Date, 'now').mockReturnValue(NOON);
  let ahead = 0;
  // Loads a fresh clock for each case, so that no earlier answers carry over.
  jest.isolateModules(() => {
    const { now, readClock } = require('./clock') as typeof import('./clock');
    for (const { date, took = SECOND } of answers) readClock(new Date(date).toUTCString(), took);
    // An answer without a date must leave the result as it was.
    readClock(null, SECOND);
    ahead = now() - NOON;
  });
  return ahead;
}

// A date is the earliest time at arrival, and `took` sets the latest. Dated 15 seconds before noon
// and 18 seconds under way, an answer allows 11:59:45 to 12:00:03, so noon fits and the shift is
// 0.
test.each([
  ['a phone that is right within seconds', [{ date: NOON - 4 * SECOND }], 0],
  ['a phone that is behind', [{ date: NOON + 3 * HOUR }], 3 * HOUR],
  ['a phone that is ahead', [{ date: NOON - 3 * HOUR }], SECOND - 3 * HOUR],
  ['an answer that took long to arrive', [{ date: NOON - 15 * SECOND, took: 18 * SECOND }], 0],
  ['an answer cached this morning', [{ date: NOON }, { date: NOON - 3 * HOUR }], 0],
  [
    'one server that is a day ahead',
    [{ date: NOON + 24 * HOUR }, { date: NOON }, { date: NOON }],
    0,
  ],
  ['a server whose clock was corrected', [{ date: NOON - MINUTE }, { date: NOON }], 0],
  ['no answer with a date', [], 0],
])('%s', (_, answers, ahead) => {
  expect(aheadAfter(...answers)).toBe(ahead);
});
