import { buffers, eventChannel } from 'redux-saga';
import { take } from 'typed-redux-saga';
import { navigationRef } from './service';

/** Waits until `areSo` returns true. It is called at once, and after each move between screens. */
export function* untilMoved$(areSo: () => boolean) {
  const moves = eventChannel<true>(
    (emit) => navigationRef.addListener('state', () => emit(true)),
    buffers.sliding(1),
  );
  try {
    while (!areSo()) yield* take(moves);
  } finally {
    moves.close();
  }
}
