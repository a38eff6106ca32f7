import { DAY, SECOND } from '../utils/time';

type Keys = typeof import('./keys');
let keys: Keys;

/** The app was closed, and is opened again. */
function reopen() {
  jest.resetModules();
  keys = require('./keys');
}

const wish = (what: string) => ['booking', { reason: what }] as const;
const keyFor = (what: string) => keys.keyFor([...wish(what)]);

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] });
  localStorage.clear();
  reopen();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('a write that nobody has answered keeps its key through a restart, beside others of its kind', async () => {
  const [one, other] = await Promise.all([keyFor('Fair'), keyFor('Visit')]);
  expect(one).not.toBe(other);
  reopen();
  expect([await keyFor('Visit'), await keyFor('Fair')]).toEqual([other, one]);

  await keys.answered(...wish('Fair'));
  expect(await keyFor('Visit')).toBe(other);
  expect(await keyFor('Fair')).not.toBe(one);
  await keys.answered('booking');
  expect(await keyFor('Visit')).not.toBe(other);
});

test.each([
  ['soon', 9, true],
  ['much later', 11, false],
  ['by a clock that was set back for long', -11, false],
])('the same wish %s', async (_, minutes, isSame) => {
  const key = await keyFor('Fair');
  jest.setSystemTime(Date.now() + minutes * 60_000);
  expect((await keyFor('Fair')) === key).toBe(isSame);
});

test('a phone whose clock is days ahead knows a write again before the backend has told it the time', async () => {
  const { readClock } = require('./clock') as typeof import('./clock');
  readClock(new Date(Date.now() - 3 * DAY).toUTCString(), SECOND);
  const key = await keyFor('Fair');
  reopen();
  expect(await keyFor('Fair')).toBe(key);
});

test.each([
  ['silence', undefined, true],
  ['a gateway whose connection broke', { status: 502 }, true],
  ['a gateway whose time was up', { status: 504 }, true],
  ['a refusal', { status: 402 }, false],
  ['a fault', { status: 500 }, false],
])('after %s the same wish', async (_, failure, isSame) => {
  const key = await keyFor('Fair');
  await keys.failed([...wish('Fair')], failure);
  expect((await keyFor('Fair')) === key).toBe(isSame);
});

test.each([
  ['a fault', { status: 500 }],
  ["the network's own page", { status: 403, data: '<html>Blocked</html>' }],
])('%s under a repeated key says nothing of the first try', async (_, failure) => {
  const key = await keyFor('Fair');
  reopen();
  await keyFor('Fair');
  await keys.failed([...wish('Fair')], failure);
  expect(await keyFor('Fair')).toBe(key);
});

test('what is stored says nothing about the rider, and goes after a day', async () => {
  await keyFor('Surgery at St. Anna');
  const stored = () => JSON.stringify(localStorage);
  expect(stored()).toContain('booking');
  expect(stored()).not.toContain('Anna');
  jest.setSystemTime(Date.now() + 25 * 3_600_000);
  await keys.keyFor(['package', 2]);
  expect(stored()).not.toContain('booking');
});

test('a device that can’t say which keys it holds loses none of them', async () => {
  const before = await keyFor('Fair');
  reopen();
  const { secureStorage } = require('@/platform/storage') as typeof import('@/platform/storage');
  const silent = jest.spyOn(secureStorage, 'getItem').mockRejectedValue(new Error('No answer'));
  const meanwhile = await keyFor('Visit');
  expect(meanwhile).toMatch(/^\w{32}$/);
  expect(await keyFor('Visit')).toBe(meanwhile);
  silent.mockRestore();
  expect(await keys.isUnanswered(['package', 1])).toBe(false);
  expect([await keyFor('Fair'), await keyFor('Visit')]).toEqual([before, meanwhile]);
});
