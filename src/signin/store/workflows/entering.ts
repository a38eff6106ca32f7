import { call, put } from 'typed-redux-saga';
import { removeTokens, type SignInAnswer, storeTokens } from '@/core/client/tokens';
import { registerDeviceAgain } from '@/core/push/registration';
import { setError } from '@/core/store/actions';
import { captureException } from '@/core/telemetry/errorReporter';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { getRentalAdditions } from '@/map/store/actions';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { getShownDockingStations$ } from '@/stations/store/workflows/docking';
import { getCustomer, loginUserSuccess, newUserEvent } from '../actions';

/* What the ways of signing in share once the backend has accepted the rider. */

type Fail = (error: unknown) => { type: string };

/** A store that refuses keeps nobody from signing in or out. */
export async function clearAuthConfigStorage(): Promise<void> {
  await removeTokens().catch(captureException);
}

/** For what goes wrong on the device, of which no request tells the rider. */
export function* failOnDevice$(error: unknown, action: Fail) {
  yield* put(setError({ error, action }));
  showErrorAlert();
}

/** False, and the sign-in has failed, when the tokens can't be read or the store refuses them. */
export function* setUserTokens$(answer: SignInAnswer, fail: Fail) {
  try {
    yield* call(storeTokens, answer);
    return true;
  } catch (error) {
    yield* failOnDevice$(error, fail);
    return false;
  }
}

/** Opens the map for a rider who came by e-mail or another service's account; not by phone. */
export function* admit$(answer: SignInAnswer) {
  // First: the map would show the vehicles that stand in docks.
  yield* call(getShownDockingStations$);
  yield* put(loginUserSuccess(answer));
  yield* put(getAllBusinesses());
}

export function* announceSignIn$() {
  yield* put(newUserEvent({ type: 'APP_LOGIN' }));
  yield* put(getCustomer({ forceReload: true }));
  // Or the insurance would not be offered before the rider's next return to the app.
  yield* put(getRentalAdditions());
  yield* call(registerDeviceAgain);
}
