import { delay, select } from 'typed-redux-saga';
import { LIST_LAG, lendNoMore } from '../client/reads';
import type { RootState } from './state';

interface Poll {
  /** Milliseconds from the end of one round to the next. */
  pause: number | ((state: RootState) => number);
  /** Without it every round is made. */
  when?: (state: RootState) => unknown;
  round: () => Generator;
}

/** A round at once and after each pause, until the rider signs out. The map starts all polls when it opens. */
export function* poll$({ pause, when, round }: Poll) {
  for (;;) {
    const length = typeof pause === 'number' ? pause : yield* select(pause);
    if (!when || (yield* select(when))) yield* round();
    yield* delay(length);
  }
}

function* lookAfter$(pause: number, look$: () => Generator) {
  yield* delay(pause);
  // On a slow line the look before is still on its way, and would lend its old answer.
  lendNoMore();
  yield* look$();
}

/** For a list that had to wait until it knows of a change. */
export const lookAgain$ = (look$: () => Generator) => lookAfter$(LIST_LAG, look$);

const LATER = [LIST_LAG, 5000, 7000, 15_000];

/**
 * The first answer after a write may still be from before it: backends take seconds to list a change. Until then
 * nobody looks again: an older list would undo what a newer one has shown.
 */
export function* lookLater$(look$: () => Generator) {
  for (const pause of LATER) yield* lookAfter$(pause, look$);
}
