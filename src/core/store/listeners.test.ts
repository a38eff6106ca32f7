/*
 * Checks how `latest`, `every` and `leading` treat overlapping actions, errors, signing out and
 * self-cancellation. `listen` builds a store around one policy and records what reaches its
 * reducer; the tests dispatch `work` and compare the payloads of `done`.
 */
import { configureStore, createAction, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { call, cancel, delay, put } from 'typed-redux-saga';
import { logoutUser, setError } from './actions';
import { dropRepeated, every, latest, leading } from './listeners';

const work = createAction<number>('work');
const done = createAction<number>('done');

function listen(policy: typeof every, workflow: Parameters<typeof every>[1]) {
  const seen: UnknownAction[] = [];
  const workflows = createSagaMiddleware();
  const store = configureStore({
    reducer: (_, action: UnknownAction) => {
      seen.push(action);
      return null;
    },
    // `dropRepeated` has to come first. Behind the saga middleware it would only shield the
    // reducer, and `leading` would still start a second workflow.
    middleware: () => new Tuple(dropRepeated, workflows),
  });
  workflows.run(function* () {
    yield* policy(work, workflow);
  });
  const results = () => seen.filter(done.match).map(({ payload }) => payload);
  const dispatch = (action: UnknownAction) => store.dispatch(action);
  return { dispatch, seen, results };
}

function* slowly({ payload }: ReturnType<typeof work>) {
  yield* delay(10);
  yield* put(done(payload));
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
/**
 * Well beyond the 10 ms of `slowly`, so that each workflow still running can finish.
 */
const pass = () => jest.advanceTimersByTimeAsync(50);

// Both actions arrive before the 10 ms are over: `latest` cancels 1, `every` finishes both,
// `leading` drops 2.
test.each([
  ['latest', latest, [2]],
  ['every', every, [1, 2]],
  ['leading', leading, [1]],
] as const)('%s', async (_, policy, expected) => {
  const { dispatch, results } = listen(policy, slowly);
  dispatch(work(1));
  dispatch(work(2));
  await pass();
  expect(results()).toEqual(expected);
});

// Nothing here waits, so the results are there without moving the clock.
test('a fault is reported and the listener goes on', async () => {
  const fault = new Error('fault');
  const { dispatch, seen, results } = listen(every, function* (action) {
    if (action.payload === 1) throw fault;
    yield* put(done(action.payload));
  });
  dispatch(work(1));
  dispatch(work(2));
  expect(seen).toContainEqual(setError({ error: fault }));
  expect(results()).toEqual([2]);
});

// Without `about` all actions share the subject undefined. Action 2 gets through only because
// signing out ends the race and `finally` frees that subject.
test('signing out ends running workflows, but not their listeners', async () => {
  const { dispatch, results } = listen(leading, slowly);
  dispatch(work(1));
  dispatch(logoutUser());
  dispatch(work(2));
  await pass();
  expect(results()).toEqual([2]);
});

// Payload 1 must not reach `put`. Payload 2 then proves that the listener still listens and, for
// `leading`, that the subject was freed.
test.each([latest, every, leading])(
  'a step that cancels itself ends the workflow that called it and nothing else',
  async (policy) => {
    const { dispatch, seen, results } = listen(policy, function* (action) {
      yield* call(function* () {
        if (action.payload === 1) yield* cancel();
      });
      yield* put(done(action.payload));
    });
    dispatch(work(1));
    expect(results()).toEqual([]);
    dispatch(work(2));
    expect(results()).toEqual([2]);
    expect(seen.some(setError.match)).toBe(false);
  },
);
