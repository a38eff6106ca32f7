import type { Task } from 'redux-saga';
import {
  all,
  call,
  cancel,
  delay,
  fork,
  join,
  put,
  race,
  type SagaGenerator,
  select,
  spawn,
  take,
} from 'typed-redux-saga';
import { watchRider } from '@/core/client/tokens';
import { AUTH_CONFIG } from '@/core/config';
import { FREE_FLOATING } from '@/core/constants';
import { setError } from '@/core/store/actions';
import { latest } from '@/core/store/listeners';
import { captureException } from '@/core/telemetry/errorReporter';
import { getLocalisation$ } from '@/core/texts/loader';
import {
  getActiveRentalFail,
  getActiveRentalSuccess,
  getRentalAdditions,
} from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { getBranch$ } from '@/map/store/workflows/branches';
import { prepareFirstMap$, setFirstRegion$ } from '@/map/store/workflows/firstMap';
import { setPosition$ } from '@/map/store/workflows/places';
import { getActiveRadar$ } from '@/map/store/workflows/radar';
import { getAllVehicles$, getVehiclesCategories$ } from '@/map/store/workflows/vehicles';
import { loadUnderWay$ } from '@/payments/store/workflows/underWay';
import { secureStorage } from '@/platform/storage';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { selectIsPayerUnknown } from '@/profile/business/store/selectors';
import {
  appLoaded,
  getAppSettingsByKey,
  getAppSettingsByKeyFail,
  getAppSettingsByKeySuccess,
  getCustomer,
  isSignedIn,
  isSignedInFail,
  isSignedInSuccess,
  newUserEvent,
  redirectionDone,
  setInitialIsSignedFinished,
  setInitialIsSignedInProgress,
  setUpdateAppVersion,
} from '@/signin/store/actions';
import { isAuthorized, selectAppLoaded, selectUpdateAppVersion } from '@/signin/store/selectors';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import { getTutorials$ } from '@/signin/store/workflows/customer';
import { setupZendesk$ } from '@/signin/store/workflows/supportChat';
import { getShownDockingStations$ } from '@/stations/store/workflows/docking';
import { addLinkingListeners } from '../links/linkingService';
import { waitingLinkSagas } from '../links/waiting';
import { chooseAppMode$ } from './appMode';
import { catchUpSagas } from './catchUp';
import { closestBranchSagas } from './closestBranch';
import { getRequiredDataForUser$ } from './riderData';
import { initErrorHandling$, setupOneSignal$ } from './services';
import { updateSagas } from './update';

/** How long the first screen waits for the rider's position. */
const FIRST_POSITION_LIMIT = 3000;
/** The longest that the splash screen stays, however slow the requests are. */
const START_LIMIT = 25_000;
/** The longest wait for a single step that the map can open without: the rider may want to end a ride. */
const PATIENCE = 5000;

/** Asks for the settings and waits for their outcome and the update flag, in whichever order they come. */
function* getSettingsKeys$() {
  yield* all([
    race([take(getAppSettingsByKeySuccess), take(getAppSettingsByKeyFail)]),
    take(setUpdateAppVersion),
    put(getAppSettingsByKey()),
    spawn(prepareFirstMap$),
  ]);
}

/**
 * Waits for a step until `isLate` ends or the time of the start is up; the step itself goes on. Run by "yield*": a call
 * would wait for the forked step.
 */
function* waitFor$(
  step$: () => Generator,
  timeIsUp: Task,
  isLate: SagaGenerator<unknown> = delay(PATIENCE),
) {
  const step = yield* fork(function* () {
    try {
      yield* step$();
    } catch (error) {
      yield* put(setError({ error }));
    }
  });
  yield* race([join(step), join(timeIsUp), isLate]);
}

/** The time limit begins only once the rides are known: without them, the map would offer a vehicle during a ride. */
function* untilRideKnown$() {
  yield* take([getActiveRentalSuccess, getActiveRentalFail]);
  yield* delay(PATIENCE);
}

function* loadBaseData$() {
  yield* all([
    call(initErrorHandling$),
    call(getLocalisation$),
    call(getBranch$),
    call(getAllVehicles$),
    call(getVehiclesCategories$),
    call(setupOneSignal$),
    call(getActiveRadar$),
    call(getTutorials$),
  ]);
}

function* loadRider$() {
  yield* all([call(getRequiredDataForUser$), call(getShownDockingStations$)]);
}

function* enterSignedIn$(timeIsUp: Task, firstOpen = false) {
  yield* put(isSignedInSuccess());
  if (firstOpen) {
    yield* waitFor$(loadRider$, timeIsUp, call(untilRideKnown$));
    yield* put(newUserEvent({ type: 'APP_START' }));
  }
  yield* put(getRentalAdditions());
  yield* put(getCustomer());
  // At the first start, `loadRider$` has loaded them.
  if (!firstOpen) {
    if (yield* select(selectIsPayerUnknown)) yield* put(getAllBusinesses());
    yield* call(getShownDockingStations$);
  }
  yield* put(appLoaded());
  // The app may have been closed during a sign-up, and a link still waits for its end.
  if (firstOpen) yield* put(redirectionDone());
  yield* call(setupZendesk$);
}

/**
 * The one way from the splash screen to the first screen. It also runs at every return to the
 * foreground, so each of its steps can be repeated.
 */
function* isSignedIn$({ payload }: ReturnType<typeof isSignedIn>) {
  const { firstOpen, keepsMode } = payload ?? {};
  const timeIsUp = yield* fork(() => delay(START_LIMIT));
  try {
    if (firstOpen) {
      yield* put(setInitialIsSignedInProgress());
      // Also when nobody is signed in: whoever signs in may have a sign-up fee that their bank is still paying.
      yield* fork(loadUnderWay$);
    }
    yield* call(getSettingsKeys$);
    // The blocking alert is the only way on.
    if (yield* select(selectUpdateAppVersion)) return;
    yield* waitFor$(() => setPosition$({ isInitial: true }), timeIsUp, delay(FIRST_POSITION_LIMIT));
    if (!(yield* select(selectAppLoaded))) {
      yield* call(setFirstRegion$);
    }
    yield* waitFor$(loadBaseData$, timeIsUp);
    // A rider who looks at the stations, or sets a pin of their own, stays there.
    const mode = yield* select(selectChosenMode);
    if (!mode || (mode === FREE_FLOATING && !keepsMode)) yield* call(chooseAppMode$);
    const isRiderThere = watchRider();
    // A failing storage doesn't end the session: the rider can sign in now, or is signed in at a later return.
    const token = yield* call(() =>
      secureStorage.getItem(AUTH_CONFIG.token).catch(captureException),
    );
    yield* waitFor$(() => checkIsUserInRoaming$(Boolean(token)), timeIsUp);
    yield* call(addLinkingListeners);
    // Meanwhile the rider may have begun to sign in with another account.
    if (token && isRiderThere()) yield* enterSignedIn$(timeIsUp, firstOpen);
    else yield* put(appLoaded());
  } catch (error) {
    yield* put(appLoaded());
    // A signed-in rider stays so: only a sign-out ends a session.
    const action = (yield* select(isAuthorized)) ? undefined : isSignedInFail;
    yield* put(setError({ error, action, reThrow: true }));
  } finally {
    yield* cancel(timeIsUp);
    yield* put(setInitialIsSignedFinished());
  }
}

export function* startSagas() {
  yield* latest(isSignedIn, isSignedIn$);
  yield* waitingLinkSagas();
  yield* catchUpSagas();
  yield* updateSagas();
  yield* closestBranchSagas();
}
