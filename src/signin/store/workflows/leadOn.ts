import { channel } from 'redux-saga';
import { call, put, take } from 'typed-redux-saga';
import type { RouteName } from '@/core/navigation';
import { leadOn } from '../actions';

/**
 * Leads a rider who is still on one of these screens to the next one that they have to complete, or else to the map.
 * Answers whether there was one: then the caller reports no success yet.
 */
export function* leadOn$(...onlyFrom: RouteName[]) {
  const done = yield* call(channel<boolean>);
  yield* put(leadOn({ onlyFrom, onDone: done.put }));
  return yield* take(done);
}
