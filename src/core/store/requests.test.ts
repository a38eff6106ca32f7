import { applyMiddleware, createAction, legacy_createStore as createStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { delay, put } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { accepted } from '../client/answers';
import type { Response } from '../client/transport';
import { errorSagas } from '../errors/workflows';
import { dropRepeatedWrites, writing } from './listeners';
import { write$ } from './requests';

jest.mock('@/platform/alert');

const buy = createAction<string>('buy');
const bought = createAction('bought');
const failed = createAction<unknown>('failed');

const send = jest.fn<Promise<Response>, []>();
const read = jest.fn<Promise<boolean>, []>();
const after = <Value>(milliseconds: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(resolve, milliseconds, value));
const ok = { status: 200, data: '', headers: {} };

/** Answers with the store and what its reducer has heard. */
function start() {
  const heard: string[] = [];
  const workflows = createSagaMiddleware();
  const store = createStore(
    (state = { auth: { networkRequestError: {} } }, { type }) => {
      if (['buy', 'bought', 'failed'].includes(type)) heard.push(type);
      return state;
    },
    applyMiddleware(dropRepeatedWrites, workflows),
  );
  function* buy$() {
    if (!(yield* write$({ send, expect: accepted, settle: read, fail: failed }))) return;
    yield* put(bought());
    yield* delay(1000);
  }
  workflows.run(errorSagas);
  workflows.run(function* () {
    yield* writing(buy, buy$, { about: ({ payload }) => payload });
  });
  const press = async (thing: string, wait: number) => {
    store.dispatch(buy(thing));
    await jest.advanceTimersByTimeAsync(wait);
  };
  return { press, heard };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => jest.useRealTimers());

test('a second press reaches neither backend nor reducer until the workflow is over; another thing does', async () => {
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

test('after silence the button stays busy until the read is answered, and a find is a success', async () => {
  const { press, heard } = start();
  send.mockRejectedValue(undefined);
  read.mockRejectedValue(undefined);
  await press('pass', 120_000);
  await press('pass', 0);
  expect(heard).toEqual(['buy']);
  read.mockResolvedValue(true);
  await jest.advanceTimersByTimeAsync(5000);
  expect(heard).toEqual(['buy', 'bought']);
  expect(send).toHaveBeenCalledTimes(1);
  expect(showAlert).not.toHaveBeenCalled();
});

test.each([
  ['the app', undefined],
  ['a gateway', { status: 504 }],
  ['a gateway whose connection broke', { status: 502 }],
])('a write that %s gave up and that arrives late still ends as a success', async (_, error) => {
  const { press, heard } = start();
  send.mockRejectedValue(error);
  read.mockResolvedValue(false);
  await press('pass', 10_000);
  expect(heard).toEqual(['buy', 'failed']);
  read.mockResolvedValue(true);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(heard).toEqual(['buy', 'failed', 'bought']);
});

test('a write that is found late takes no second press during its steps of success', async () => {
  const { press, heard } = start();
  send.mockRejectedValue(undefined);
  read.mockResolvedValueOnce(false).mockResolvedValue(true);
  await press('pass', 3500);
  await press('pass', 0);
  expect(heard).toEqual(['buy', 'failed', 'bought']);
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['has worked since is its success', true, 1, ['buy', 'failed', 'buy', 'bought']],
  ['has not is sent again', false, 2, ['buy', 'failed', 'buy', 'failed']],
])('the same press after a silent write that %s', async (_, hasWorked, times, expected) => {
  const { press, heard } = start();
  send.mockRejectedValue(undefined);
  read.mockResolvedValue(false);
  await press('pass', 1000);
  read.mockResolvedValue(hasWorked);
  await press('pass', 1000);
  expect(heard).toEqual(expected);
  expect(send).toHaveBeenCalledTimes(times);
});

test('after a refusal the button is free at once, and the next press is not credited to the first', async () => {
  const { press, heard } = start();
  send.mockRejectedValueOnce({ status: 409 }).mockResolvedValue(ok);
  read.mockImplementation(() => after(5000, true));
  await press('pass', 100);
  await press('pass', 10_000);
  expect(heard).toEqual(['buy', 'failed', 'buy', 'bought']);
});

test.each([
  ['is refused', { status: 404 }],
  ['has a fault of its own', new TypeError('Not a function')],
])('a read that %s holds the button no longer', async (_, error) => {
  const { press, heard } = start();
  send.mockRejectedValue({ status: 500 });
  read.mockRejectedValue(error);
  await press('pass', 100);
  expect(heard).toEqual(['buy', 'failed']);
  expect(showAlert).toHaveBeenCalledWith('Error', 'Oops, something went wrong!');
});
