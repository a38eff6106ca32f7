import { put, take } from 'typed-redux-saga';
import type { RouteName } from '@/core/navigation';
import { redirection, redirectionDone } from '../actions';

/**
 * Leads a rider who still waits on one of these screens to the next gate or to the map. Answers whether a gate has
 * opened: then the caller has nothing to report yet.
 */
export function* leadOn$(...onlyFrom: RouteName[]) {
  yield* put(redirection({ onlyFrom }));
  const { payload } = yield* take(redirectionDone);
  return payload?.isGateOpen ?? false;
}
