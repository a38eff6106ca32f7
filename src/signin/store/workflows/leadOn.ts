import { channel } from 'redux-saga';
import { call, put, take } from 'typed-redux-saga';
import type { RouteName } from '@/core/navigation';
import { leadOn } from '../actions';

/**
 * Leads a rider who still waits on one of these screens to the next gate or to the map. Answers whether a gate has
 * opened: then the caller has nothing to report yet.
 */
export function* leadOn$(...onlyFrom: RouteName[]) {
  const done = yield* call(channel<boolean>);
  yield* put(leadOn({ onlyFrom, onDone: done.put }));
  return yield* take(done);
}
