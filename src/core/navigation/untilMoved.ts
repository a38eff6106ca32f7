import { buffers, eventChannel } from 'redux-saga';
import { take } from 'typed-redux-saga';
import { navigationRef } from './service';

/** Waits for a move between screens after which this is true. */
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
