import { buffers } from 'redux-saga';
import { actionChannel, delay, flush, fork, put, select, take } from 'typed-redux-saga';
import { getBookings } from '@/booking/store/actions';
import { isOutage } from '@/core/client/answers';
import { FREE_FLOATING } from '@/core/constants';
import { getAppSettingsByKeySuccess, setError } from '@/core/store/actions';
import { MINUTE } from '@/core/utils/time';
import { getActiveRental, getAllVehiclesSuccess } from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { isSignedIn } from '@/signin/store/actions';
import { isAuthorized, selectIsStartIdle } from '@/signin/store/selectors';
import { chooseAppMode$ } from './appMode';

const isSilence = (action: object): action is ReturnType<typeof setError> =>
  setError.match(action) && isOutage(action.payload.error);

const LONGEST_PAUSE = 10 * MINUTE;

/**
 * After a request without an answer, the next list of vehicles shows that the connection is back. Then everything is
 * loaded as at a return to the app.
 */
function* reloadAfterSilence$() {
  const silences = yield* actionChannel(isSilence, buffers.sliding(1));
  let pause = MINUTE;
  for (;;) {
    const [again] = yield* flush(silences);
    if (!again) yield* take(silences);
    // A status shows that a service is still down. The longer that lasts, the less often the others are asked, too.
    const isDown = Boolean(Object(again?.payload.error).status);
    pause = isDown ? Math.min(2 * pause, LONGEST_PAUSE) : MINUTE;
    do yield* take(getAllVehiclesSuccess);
    while (!(yield* select(selectIsStartIdle)));
    yield* flush(silences);
    yield* put(isSignedIn({ keepsMode: true }));
    if (yield* select(isAuthorized)) {
      yield* put(getActiveRental());
      // The map loads bookings only once, when it opens.
      yield* put(getBookings());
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
  yield* fork(reloadAfterSilence$);
  yield* fork(chooseMissedMode$);
}
