import type { Action, ActionCreator, Middleware } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import {
  call,
  cancel,
  fork,
  put,
  race,
  setContext,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga';
import { logoutUser, setError } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: a workflow takes whatever its own action carries
type Workflow = (action: any) => Generator;
type Pattern = ActionCreator<Action> & { type: string };

interface ListenerOptions {
  /** Only for what logging out itself needs. */
  survivesLogout?: boolean;
}

/**
 * Runs one workflow so that nothing it lets through can end its listener or the listeners beside
 * it, and so that logging out ends it: no late answer of the old rider reaches the next one.
 */
function* guarded(workflow: Workflow, survivesLogout: boolean, action: Action) {
  try {
    if (survivesLogout) yield* call(workflow, action);
    else yield* race({ finished: call(workflow, action), signedOut: take(logoutUser) });
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** A new action, of several also another, cancels the workflow that still runs for the one before. */
export function latest(
  pattern: Pattern | Pattern[],
  workflow: Workflow,
  options: ListenerOptions = {},
) {
  return takeLatest(pattern, guarded, workflow, options.survivesLogout ?? false);
}

/** Each action starts a workflow of its own. */
export function every(pattern: Pattern, workflow: Workflow, options: ListenerOptions = {}) {
  return takeEvery(pattern, guarded, workflow, options.survivesLogout ?? false);
}

/** Actions that arrive while the workflow runs are dropped. For loads: a write has `writing`. */
export function leading(pattern: Pattern, workflow: Workflow, options: ListenerOptions = {}) {
  let isRunning = false;
  // Each run is a task of its own: one that cancels itself must not end the listening.
  return takeEvery(pattern, function* (action: Action) {
    if (isRunning) return;
    isRunning = true;
    try {
      yield* guarded(workflow, options.survivesLogout ?? false, action);
    } finally {
      isRunning = false;
    }
  });
}

/** The read that shows whether a write has worked. */
type Look = () => unknown;

/** How a write that has failed frees its button while it still looks whether it has worked after all. */
export interface Hold {
  /** `late` is given where the write was told as failed but may still arrive. */
  release(late?: Look): void;
  /** It has: a press would now cut the steps of success short, and do the same again. */
  renew(): void;
  /** The same press before this one has left it. */
  earlier?: Look;
}

interface Run {
  task?: Task;
  isHeld: boolean;
  wish: string;
  late?: Look;
}

interface WritingOptions<Request> {
  /** Tells writes apart that may run side by side, such as those about two rentals or two photos. */
  about?: (action: Request) => unknown;
  /** What the rider wants by it: all that the action says, unless another try may bear e.g. a new token. */
  wish?: (action: Request) => unknown;
}

/** For each action of a write: whether the same write is running. */
const isRepeated = new Map<string, (action: Action) => boolean>();

/** A second press reaches no reducer either: it would begin a progress that nothing ends. */
export const dropRepeatedWrites: Middleware = () => (next) => (action) =>
  isRepeated.get((action as Action).type)?.(action as Action) ? action : next(action);

/**
 * Listens for a write. While its workflow runs, a second press is dropped. After a failure that may
 * still turn out a success, a press with the same wish looks for that before it sends anything.
 */
export function writing<Request extends Action>(
  pattern: Pattern & ((...parameters: never[]) => Request),
  workflow: Workflow,
  { about, wish = (action) => action }: WritingOptions<Request> = {},
) {
  const runs = new Map<unknown, Run>();
  const subjectOf = (action: Action) => about?.(action as Request);
  const isRunning = (action: Action) => runs.get(subjectOf(action))?.isHeld ?? false;
  isRepeated.set(pattern.type, isRunning);

  return takeEvery(pattern as Pattern, function* (action: Action) {
    if (isRunning(action)) return;
    const subject = subjectOf(action);
    // The effect of this press must not be taken for that of the failed one before.
    const failed = runs.get(subject);
    if (failed?.task) yield* cancel(failed.task);
    const run: Run = { isHeld: true, wish: JSON.stringify(wish(action as Request)) };
    const hold: Hold = {
      release(late) {
        Object.assign(run, { isHeld: false, late });
      },
      renew() {
        run.isHeld = true;
      },
      earlier: failed?.wish === run.wish ? failed.late : undefined,
    };
    runs.set(subject, run);
    yield* setContext({ hold });
    run.task = yield* fork(function* () {
      try {
        yield* guarded(workflow, false, action);
      } finally {
        runs.delete(subject);
      }
    });
  });
}
