import { buffers } from 'redux-saga';
import { actionChannel, delay, flush, fork, put, select, take } from 'typed-redux-saga';
import { getBookings } from '@/booking/store/actions';
import { isOutage } from '@/core/client/answers';
import { FREE_FLOATING } from '@/core/constants';
import { isOn } from '@/core/navigation';
import { getAppSettingsByKeySuccess, setError } from '@/core/store/actions';
import { hasFailed } from '@/core/store/operation';
import type { RootState } from '@/core/store/state';
import { MINUTE } from '@/core/utils/time';
import { getActiveRental, getAllVehiclesSuccess } from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { isSignedIn } from '@/signin/store/actions';
import { isAuthorized, selectIsStartIdle } from '@/signin/store/selectors';
import { chooseAppMode$ } from './appMode';

/** A request had no answer, as in a tunnel, or one that says that a service is down. */
const isOutageWith = (isAnswered: boolean) => (action: object) =>
  setError.match(action) &&
  isOutage(action.payload.error) &&
  Boolean(Object(action.payload.error).status) === isAnswered;

/**
 * After such a failure, the next list of vehicles shows that the connection is back. Then everything is loaded as at a
 * return to the app. While more of them follow, the pause doubles, up to the longest one.
 */
function* reloadAfter$(isFailure: (action: object) => boolean, longestPause: number) {
  // Failures during the pause count for the next round.
  const failures = yield* actionChannel(isFailure, buffers.sliding(1));
  let pause = MINUTE;
  for (;;) {
    const [again] = yield* flush(failures);
    if (!again) yield* take(failures);
    pause = again ? Math.min(2 * pause, longestPause) : MINUTE;
    do yield* take(getAllVehiclesSuccess);
    while (!(yield* select(selectIsStartIdle)));
    yield* flush(failures);
    yield* put(isSignedIn({ keepsMode: true }));
    if (yield* select(isAuthorized)) {
      yield* put(getActiveRental());
      const { errors } = yield* select(({ bookings }: RootState) => bookings.getBookings);
      // The map loads bookings only once, when it opens. Each load sends an open list of rides back to its top.
      if (hasFailed(errors) || !isOn('Bookings', 'RideDetails')) yield* put(getBookings());
    }
    yield* delay(pause);
  }
}

/** Without the settings, the map may have opened in another mode than the tenant's default. */
function* chooseMissedMode$() {
  yield* take(getAppSettingsByKeySuccess);
  if ((yield* select(selectChosenMode)) === FREE_FLOATING) yield* chooseAppMode$();
}

export function* catchUpSagas() {
  yield* fork(reloadAfter$, isOutageWith(false), MINUTE);
  // Otherwise each app would load everything every minute while one service is down.
  yield* fork(reloadAfter$, isOutageWith(true), 10 * MINUTE);
  yield* fork(chooseMissedMode$);
}
