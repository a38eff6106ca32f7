import { buffers, eventChannel } from 'redux-saga';
import { take } from 'typed-redux-saga';
import { navigationRef } from './service';

/** Waits until the screens are so, by whatever way the rider moves. */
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
