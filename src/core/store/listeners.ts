import type { Action, ActionCreator } from '@reduxjs/toolkit';
import { call, put, race, take, takeEvery, takeLatest } from 'typed-redux-saga';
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

/** A new action cancels the workflow that still runs for the one before. */
export function latest(pattern: Pattern, workflow: Workflow, options: ListenerOptions = {}) {
  return takeLatest(pattern, guarded, workflow, options.survivesLogout ?? false);
}

/** Each action starts a workflow of its own. */
export function every(pattern: Pattern, workflow: Workflow, options: ListenerOptions = {}) {
  return takeEvery(pattern, guarded, workflow, options.survivesLogout ?? false);
}

/** Actions that arrive while the workflow runs are dropped. */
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
