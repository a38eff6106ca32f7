import { select, take } from 'typed-redux-saga';

/** Waits until what the selector reads is exactly false. */
export function* untilFalse$<State>(selector: (state: State) => unknown) {
  while ((yield* select(selector)) !== false) yield* take('*');
}
