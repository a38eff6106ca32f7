import type { Action, ActionCreator, Middleware } from '@reduxjs/toolkit';
import { call, put, race, take, takeEvery, takeLatest } from 'typed-redux-saga';
import { logoutUser, setError } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: a workflow takes whatever its own action carries
type Workflow = (action: any) => Generator;
type Pattern = ActionCreator<Action> & { type: string };

interface ListenerOptions {
  /** For the steps of logging out itself. */
  survivesLogout?: boolean;
}

/**
 * Runs one workflow. An error in it ends neither its listener nor other workflows. Signing out ends it, so that no late
 * answer for the old rider reaches the next one.
 */
function* guarded(workflow: Workflow, survivesLogout: boolean, action: Action) {
  try {
    if (survivesLogout) yield* call(workflow, action);
    else yield* race({ finished: call(workflow, action), signedOut: take(logoutUser) });
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/**
 * A new action cancels the workflow that still runs for the last one. If `pattern` is a list, that's true for any two
 * of its actions.
 */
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

/** For each action of `leading`: whether its workflow is running. */
const isRunning = new Map<string, (action: Action) => boolean>();

/** Keeps a repeated action from the reducers, too: it would turn on a progress that never ends. */
export const dropRepeated: Middleware = () => (next) => (action) =>
  isRunning.get((action as Action).type)?.(action as Action) ? action : next(action);

interface LeadingOptions<Request> extends ListenerOptions {
  /** Returns what an action is about. Actions about different things, such as two rentals, may run side by side. */
  about?: (action: Request) => unknown;
}

/** While the workflow runs, the same action is dropped, so that a second press sends nothing. */
export function leading<Request extends Action>(
  pattern: Pattern & ((...parameters: never[]) => Request),
  workflow: Workflow,
  { about, survivesLogout = false }: LeadingOptions<Request> = {},
) {
  const running = new Set<unknown>();
  const subjectOf = (action: Action) => about?.(action as Request);
  isRunning.set(pattern.type, (action) => running.has(subjectOf(action)));
  return takeEvery(pattern as Pattern, function* (action: Action) {
    const subject = subjectOf(action);
    running.add(subject);
    try {
      yield* guarded(workflow, survivesLogout, action);
    } finally {
      running.delete(subject);
    }
  });
}
