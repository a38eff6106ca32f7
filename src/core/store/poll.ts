import { delay, select } from 'typed-redux-saga';
import type { RootState } from './state';

interface Poll {
  /** Milliseconds from the end of one round to the next. */
  pause: number | ((state: RootState) => number);
  /** Rounds are left out while it is false. */
  when?: (state: RootState) => unknown;
  round: () => Generator;
}

/** One round at once and one after each pause, until the rider signs out. The map starts all polls when it opens. */
export function* poll$({ pause, when, round }: Poll) {
  for (;;) {
    const length = typeof pause === 'number' ? pause : yield* select(pause);
    if (!when || (yield* select(when))) yield* round();
    yield* delay(length);
  }
}
