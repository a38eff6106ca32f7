import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { removeTokens, type SignInAnswer, storeTokens } from '@/core/client/tokens';
import { registerDeviceAgain } from '@/core/push/registration';
import { setError } from '@/core/store/actions';
import { leading } from '@/core/store/listeners';
import { captureException } from '@/core/telemetry/errorReporter';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { SECOND } from '@/core/utils/time';
import { getRentalAdditions } from '@/map/store/actions';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { getCustomer, loginUserSuccess, newUserEvent } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { getShownDockingStations$ } from '@/stations/store/workflows/docking';

/* What the ways of signing in share. */

type Fail = (error: unknown) => { type: string };

/** A store that refuses keeps nobody from signing in or out. */
export async function clearAuthConfigStorage(): Promise<void> {
  await removeTokens().catch(captureException);
}

const waysIn = new Set<string>();

/** Whoever is in stays in: a press that came too late to be a choice ends nothing. */
function* nextWayIn$() {
  do yield* take(({ type }: Action) => waysIn.has(type));
  while (yield* select(isAuthorized));
}

/** What a step of signing in still has to say is no matter of whoever has gone on to another. */
export function* untilNextWayIn$(step$: () => Generator) {
  yield* race({ finished: call(step$), replaced: call(nextWayIn$) });
}

/**
 * Listens for a way to sign in. The newest wins: it ends the one before, however far that has come, and
 * begins with nobody's tokens. So nothing that comes late takes over a session.
 */
export function wayIn(...[pattern, way$, options]: Parameters<typeof leading>) {
  waysIn.add(pattern.type);
  const onlyWay$ = function* (action: Action) {
    if (yield* select(isAuthorized)) return;
    yield* untilNextWayIn$(function* () {
      yield* call(clearAuthConfigStorage);
      yield* call(way$, action);
    });
  };
  return leading(pattern, onlyWay$, options);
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

const LONGEST_WAIT_FOR_DOCKS = 3 * SECOND;

/** Opens the map for a rider who came by e-mail or another service's account; not by phone. */
export function* admit$(answer: SignInAnswer) {
  // First: the map would show the vehicles that stand in docks. Their service may be out of order.
  yield* race([call(getShownDockingStations$), delay(LONGEST_WAIT_FOR_DOCKS)]);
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
