import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { removeTokens, type SignInAnswer, storeTokens } from '@/core/client/tokens';
import { registerDeviceAgain } from '@/core/push/registration';
import { setError } from '@/core/store/actions';
import { leading } from '@/core/store/listeners';
import { captureException } from '@/core/telemetry/errorReporter';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { getRentalAdditions } from '@/map/store/actions';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { getCustomer, loginUserSuccess, newUserEvent } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { getShownDockingStations$ } from '@/stations/store/workflows/docking';

/* What the ways of signing in share. */

type Fail = (error: unknown) => { type: string };

/** Riders can sign in and out even if the storage fails. */
export async function clearAuthConfigStorage(): Promise<void> {
  await removeTokens().catch(captureException);
}

const waysIn = new Set<string>();

/** Waits until another way of signing in begins. Once the rider is signed in, presses don't count. */
function* nextWayIn$() {
  do yield* take(({ type }: Action) => waysIn.has(type));
  while (yield* select(isAuthorized));
}

/** Runs a step of signing in until the rider chooses another way in. */
export function* untilNextWayIn$(step$: () => Generator) {
  yield* race({ finished: call(step$), replaced: call(nextWayIn$) });
}

/**
 * Listens for a way to sign in. The newest one ends the one before and begins without tokens, so that a late answer
 * can't take over the session.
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

/** Ends a sign-in after a failure of the device, and tells the rider. For requests, `write$` does that. */
export function* failOnDevice$(error: unknown, action: Fail) {
  yield* put(setError({ error, action }));
  showErrorAlert();
}

/** Stores the tokens. If that fails, the sign-in has failed, and this answers false. */
export function* setUserTokens$(answer: SignInAnswer, fail: Fail) {
  try {
    yield* call(storeTokens, answer);
    return true;
  } catch (error) {
    yield* failOnDevice$(error, fail);
    return false;
  }
}

/** Opens the map after a sign-in by e-mail or by another service's account. */
export function* admit$(answer: SignInAnswer) {
  // Before the map opens, because it would otherwise show vehicles that are in docks.
  yield* call(getShownDockingStations$);
  yield* put(loginUserSuccess(answer));
  yield* put(getAllBusinesses());
}

export function* announceSignIn$() {
  yield* put(newUserEvent({ type: 'APP_LOGIN' }));
  yield* put(getCustomer({ forceReload: true }));
  // The insurance is offered from now on, not only after the next return to the app.
  yield* put(getRentalAdditions());
  yield* call(registerDeviceAgain);
}
