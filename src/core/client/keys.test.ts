/*
 * Checks how first tries are stored, found again and forgotten, with the real storage and a clock
 * that the tests set. Moving the system time makes tries age, and `reopen` imitates a restart. The
 * value imports are missing at the top because `keys` must be loaded afresh by `reopen`.
 */
import type { connectStore } from '../store/access';
import { DAY, MINUTE, SECOND } from '../utils/time';

type Keys = typeof import('./keys');
let keys: Keys;
let email = 'hanna@example.com';

/** Closes the app and opens it again. */
function reopen() {
  // Drops what the modules keep in memory, while `localStorage` stays. The store has to be
  // connected through the newly loaded `access`, the copy that the new `keys` uses.
  jest.resetModules();
  keys = require('./keys');
  const access = require('../store/access') as { connectStore: typeof connectStore };
  const getState = () => ({ auth: { getCustomer: { customer: { email } } } });
  access.connectStore({ getState } as never);
}

const wish = (what: string) => ['booking', { reason: what }] as const;
const keyFor = async (what: string) => (await keys.beginTry([...wish(what)])).key;

beforeEach(() => {
  // These two stay real: no test advances the timers, so a step that waits for one of them would
  // never go on.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] });
  localStorage.clear();
  email = 'hanna@example.com';
  reopen();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('an unanswered write keeps its first try after a restart, separately from others of its kind', async () => {
  const first = await keys.beginTry([...wish('Fair')], [1, 2]);
  const other = await keyFor('Visit');
  expect(first).toMatchObject({ isRepeated: false, known: [1, 2] });
  expect(other).not.toBe(first.key);
  jest.setSystemTime(Date.now() + MINUTE);
  reopen();
  // The list now has a third id, but the stored `[1, 2]` comes back. Record 3 may stem from the
  // first try and must still look new.
  expect(await keys.beginTry([...wish('Fair')], [1, 2, 3])).toEqual({ ...first, isRepeated: true });

  await keys.forgetTry(...wish('Fair'));
  expect(await keyFor('Visit')).toBe(other);
  expect(await keyFor('Fair')).not.toBe(first.key);
  await keys.forgetTry('booking');
  expect(await keyFor('Visit')).not.toBe(other);
});

test.each([
  ['soon', 9, true],
  ['much later', 11, false],
])('the same wish %s', async (_, minutes, isSame) => {
  const key = await keyFor('Fair');
  // A try counts for 10 minutes, so after 9 the key is the same and after 11 it is a new one.
  jest.setSystemTime(Date.now() + minutes * MINUTE);
  expect((await keyFor('Fair')) === key).toBe(isSame);
});

test("another rider's wish is a new one; until their record has loaded, it counts as the same rider's", async () => {
  const key = await keyFor('Fair');
  email = '';
  expect(await keyFor('Fair')).toBe(key);
  email = 'jonas@example.com';
  expect(await keyFor('Fair')).not.toBe(key);
});

test.each([0, 3 * SECOND, -DAY])(
  'a phone whose clock is %s ms off dates the first try before its effect',
  async (off) => {
    // Loaded after `reopen`, so it is the same copy that `keys` reads. With 3 s the difference is
    // within the tolerance and ignored; the 5 s subtracted from `since` still put it about 2 s
    // before the backend's time.
    const { readClock } = require('./clock') as typeof import('./clock');
    const backendTime = Date.now() - off;
    readClock(new Date(backendTime).toUTCString(), 0);
    const { since } = await keys.beginTry();
    expect(since).toBeLessThanOrEqual(backendTime);
    expect(since).toBeGreaterThan(backendTime - 10 * SECOND);
  },
);

test('what is stored says nothing about the rider, and is deleted after a while', async () => {
  await keyFor('Surgery at St. Anna');
  const stored = () => JSON.stringify(localStorage);
  expect(stored()).toContain('booking');
  expect(stored()).not.toMatch(/Anna|hanna/);
  jest.setSystemTime(Date.now() + 11 * MINUTE);
  // Old tries leave the storage only when something is written, so another wish is needed here.
  await keys.beginTry(['package', 2]);
  expect(stored()).not.toContain('booking');
});

test('a storage that fails keeps nobody from buying', async () => {
  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  jest.spyOn(secureStorage, 'getItem').mockRejectedValue(new Error('No answer'));
  expect(await keyFor('Visit')).toMatch(/^\w{32}$/);
  await keys.forgetTry(...wish('Visit'));
});
