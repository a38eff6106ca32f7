import { buffers } from 'redux-saga';
import { actionChannel, delay, flush, fork, put, select, take } from 'typed-redux-saga';
import { getBookings } from '@/booking/store/actions';
import { NotSent } from '@/core/client/transport';
import { FREE_FLOATING } from '@/core/constants';
import { getAppSettingsByKeySuccess, setError } from '@/core/store/actions';
import { MINUTE } from '@/core/utils/time';
import { getActiveRental, getAllVehiclesSuccess } from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { isSignedIn } from '@/signin/store/actions';
import { isAuthorized, selectIsStartIdle } from '@/signin/store/selectors';
import { chooseAppMode$ } from './appMode';

/** A request without an answer, as in a tunnel, or an outage. Other failures that the backend tells don't count. */
const isSilence = (action: object) =>
  setError.match(action) &&
  (!action.payload.error ||
    action.payload.error instanceof NotSent ||
    Object(action.payload.error).status === 503);

/**
 * After a request without an answer, the next list of vehicles shows that the connection is back. Then everything is
 * loaded as at a return to the app.
 */
function* reloadAfterSilence$() {
  // Silence during the pause counts for the next round.
  const silences = yield* actionChannel(isSilence, buffers.sliding(1));
  for (;;) {
    yield* take(silences);
    do yield* take(getAllVehiclesSuccess);
    while (!(yield* select(selectIsStartIdle)));
    yield* flush(silences);
    yield* put(isSignedIn({ keepsMode: true }));
    if (yield* select(isAuthorized)) {
      yield* put(getActiveRental());
      // The map loads bookings only once, when it opens.
      yield* put(getBookings());
    }
    yield* delay(MINUTE);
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
