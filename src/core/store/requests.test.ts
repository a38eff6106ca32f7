/*
 * Runs `write$` inside a `leading` listener, with `send` playing the write and `read` the look
 * whether it has worked. `start` mounts the workflows on a fresh store, `press` dispatches `buy`
 * and then moves the fake clock, and `heard` lists the purchase actions that got to the reducer.
 * The keys given to `send` show whether a press repeated an earlier try or began a new one.
 */
import { applyMiddleware, createAction, legacy_createStore as createStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { delay, put } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { accepted } from '../client/answers';
import type { Attempt } from '../client/keys';
import type { Response } from '../client/transport';
import { errorSagas } from '../errors/workflows';
import { connectStore } from './access';
import { dropRepeated, leading } from './listeners';
import { write$ } from './requests';

jest.mock('@/platform/alert');

const buy = createAction<string>('buy');
const bought = createAction('bought');
const failed = createAction<unknown>('failed');

const send = jest.fn<Promise<Response>, [key: string]>();
const read = jest.fn<Promise<boolean>, [Attempt]>();
/**
 * The timer is a fake one, so the answer comes only when a test advances the clock.
 */
const after = <Value>(milliseconds: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(resolve, milliseconds, value));
const ok = { status: 200, data: '', headers: {} };

/** Answers with the store and what its reducer has heard. */
function start() {
  const heard: string[] = [];
  const workflows = createSagaMiddleware();
  const rider = { getCustomer: { customer: { email: 'rider@example.com' } } };
  const store = createStore(
    (state = { auth: { networkRequestError: {}, ...rider } }, { type }) => {
      // Leaves out Redux's own initial action and those of the error workflows, so that
      // expectations name just the purchase.
      if (['buy', 'bought', 'failed'].includes(type)) heard.push(type);
      return state;
    },
    applyMiddleware(dropRepeated, workflows),
  );
  // Replaces the store of the previous test. The cast is needed because this state holds only a
  // small part of `RootState`.
  connectStore(store as never);
  function* buy$({ payload }: ReturnType<typeof buy>) {
    const purchase = write$({
      wish: ['purchase', payload],
      known: [7],
      send,
      expect: accepted,
      settle: read,
      fail: failed,
    });
    if (!(yield* purchase)) return;
    yield* put(bought());
    // Keeps the workflow running for a second after `bought`, which gives a test time to press
    // while the write is done but the workflow isn't.
    yield* delay(1000);
  }
  workflows.run(errorSagas);
  workflows.run(function* () {
    // Must tell things apart as `wish` does: "pass" and "credit" may run side by side, two presses
    // for "pass" may not.
    yield* leading(buy, buy$, { about: ({ payload }) => payload });
  });
  const press = async (thing: string, wait: number) => {
    store.dispatch(buy(thing));
    await jest.advanceTimersByTimeAsync(wait);
  };
  return { press, heard };
}

const keys = () => send.mock.calls.map(([key]) => key);

beforeEach(() => {
  jest.useFakeTimers();
  // Also drops answers queued with `Once` that a test has not used up.
  jest.resetAllMocks();
  localStorage.clear();
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => jest.useRealTimers());

// The first write is answered at 500 ms and its workflow ends at 1500, so the presses at 100 and
// 600 are dropped. "credit" at 600 and "pass" at 2600 are sent, which makes three.
test('until the workflow is over, a second press for the same thing reaches neither backend nor reducer', async () => {
  const { press, heard } = start();
  send.mockImplementation(() => after(500, ok));
  await press('pass', 100);
  await press('pass', 500);
  await press('pass', 0);
  expect(heard).toEqual(['buy', 'bought']);
  await press('credit', 2000);
  await press('pass', 2000);
  expect(send).toHaveBeenCalledTimes(3);
});

// A refusal skips the look and forgets the wish, hence the second key.
test('after a refusal the app does not look whether the write has worked, and the next press is a new one', async () => {
  const { press, heard } = start();
  send.mockRejectedValueOnce({ status: 409 }).mockResolvedValue(ok);
  await press('pass', 10);
  expect(heard).toEqual(['buy', 'failed']);
  await press('pass', 10);
  expect(heard).toEqual(['buy', 'failed', 'buy', 'bought']);
  expect(read).not.toHaveBeenCalled();
  expect(new Set(keys()).size).toBe(2);
});

// Looks come at 0, 3, 6 and so on up to 18 seconds, all without an answer. The press at 20 is
// dropped, and the look at 21 finds the write.
test('without an answer the button stays busy until the app has found out that the write has worked', async () => {
  const { press, heard } = start();
  send.mockRejectedValue(undefined);
  read.mockRejectedValue(undefined);
  await press('pass', 20_000);
  await press('pass', 0);
  expect(heard).toEqual(['buy']);
  read.mockResolvedValue(true);
  await jest.advanceTimersByTimeAsync(3000);
  expect(heard).toEqual(['buy', 'bought']);
  expect(send).toHaveBeenCalledTimes(1);
  expect(showAlert).not.toHaveBeenCalled();
});

// Silence is looked at again until the limit of 30 seconds, hence 31; the other errors end the
// first look. The alert follows from the write's own missing error, not from what the look met.
test.each([
  ['gets no answer', undefined, 31_000],
  ['is refused', { status: 404 }, 10],
  ['meets a broken service', { status: 500 }, 10],
  ['has a fault of its own', new TypeError('Not a function'), 10],
])('a look that %s ends, and one alert says that nobody answered', async (_, error, time) => {
  const { press, heard } = start();
  send.mockRejectedValue(undefined);
  read.mockRejectedValue(error);
  await press('pass', time);
  expect(heard).toEqual(['buy', 'failed']);
  expect(jest.mocked(showAlert).mock.calls).toEqual([
    [expect.stringContaining('connect'), expect.anything()],
  ]);
});

// The first look finds nothing, but an unanswered write keeps its wish open. A minute later,
// within the ten that a wish lasts, the second press looks before it sends: true ends it there,
// false sends the old key.
test.each([
  ['has worked succeeds, and sends nothing', true, 1, ['buy', 'failed', 'buy', 'bought']],
  ['has not worked sends the same key again', false, 2, ['buy', 'failed', 'buy', 'bought']],
])('the same press after an unanswered write that %s', async (_, hasWorked, times, expected) => {
  const { press, heard } = start();
  send.mockRejectedValueOnce(undefined).mockResolvedValue(ok);
  read.mockResolvedValueOnce(false).mockResolvedValue(hasWorked);
  await press('pass', 60_000);
  await press('pass', 1000);
  expect(heard).toEqual(expected);
  expect(keys()).toHaveLength(times);
  expect(new Set(keys()).size).toBe(1);
  // One look per press. The second gets the first attempt again, with its key and known ids, now
  // marked as repeated.
  const [[first], [second]] = read.mock.calls as [[Attempt], [Attempt]];
  expect(second).toEqual({ ...first, isRepeated: true });
  expect(second.known).toEqual([7]);
});

const gateway = { status: 504 };
const page = { status: 403, data: '<html>Blocked</html>' };
const busy = { status: 503 };
const fault = { status: 500 };

// Each look says that the write hasn't worked, so only the kind of failure decides. A 503 keeps
// the key only on a repeated try, when the earlier one may still be running; a 500 gives it up
// even then.
test.each([
  ['a gateway that gave up', [gateway], true],
  ["a page of the network's own", [page], true],
  ['a busy backend that has heard it for the first time', [busy], false],
  ['a busy backend that may still be at work on the first try', [gateway, busy], true],
  ['a fault', [gateway, fault], false],
])('whether the next press has the same key after %s', async (_, failures, isSame) => {
  const { press } = start();
  for (const failure of failures) send.mockRejectedValueOnce(failure);
  send.mockResolvedValue(ok);
  read.mockResolvedValue(false);
  // `write$` sends once per press, so each queued failure needs a press of its own.
  for (const _failure of failures) await press('pass', 1000);
  await press('pass', 1000);
  expect(keys().at(-1) === keys()[0]).toBe(isSame);
});

// A look that meets a 500 leaves the outcome undefined and the wish open, so the next press finds
// the write and sends nothing: one key. A look that is refused counts as "hasn't worked" and
// closes the wish: two keys.
test.each([
  ['ends in another 500, the next press looks before it sends', fault, 1],
  ['is refused, the next press is a new one', { status: 404 }, 2],
])('after a 500, and a look that %s', async (_, failure, times) => {
  const { press, heard } = start();
  send.mockRejectedValueOnce(fault).mockResolvedValue(ok);
  read.mockRejectedValueOnce(failure).mockResolvedValue(true);
  await press('pass', 1000);
  await press('pass', 1000);
  expect(heard).toEqual(['buy', 'failed', 'buy', 'bought']);
  expect(new Set(keys()).size).toBe(times);
});
