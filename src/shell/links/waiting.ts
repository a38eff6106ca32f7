import { call, put, select } from 'typed-redux-saga';
import { currentScreen, untilMoved$, untilNavigatorMounted } from '@/core/navigation';
import { logoutUser } from '@/core/store/actions';
import { every, latest } from '@/core/store/listeners';
import { MINUTE } from '@/core/utils/time';
import { isKeptByProfile } from '@/map/mapScreen/operations';
import { isNamedBy, selectIsMapIdle, selectKnownVehicle } from '@/map/store/selectors';
import { links } from '@/platform/links';
import {
  appLoaded,
  clearInitialRoute,
  getTermsAndConditionsByVehicle,
  redirectionDone,
  setAppState,
  setInitialRoute,
} from '@/signin/store/actions';
import { selectAppLoaded, selectInitialRoute, selectIsInFront } from '@/signin/store/selectors';
import { keepLink, keptLink } from './keptLink';
import { LinkingService, parseLink } from './linkingService';

/** Hands the waiting link or notice to the router, with its mark if it opened the app. */
const follow$ = (mark = '') =>
  function* () {
    const link = yield* select(selectInitialRoute);
    if (!link || !(yield* select(selectAppLoaded)) || !(yield* select(selectIsInFront))) return;
    yield* put(clearInitialRoute());
    // Only now, so that the link is found again if the code restarts before this.
    links.forgetInitialLink?.();
    LinkingService.linkRoute(link + mark);
  };

/**
 * Follows the kept link once the rider is on the map. A sign-up may end on a bank's page, in the wallet, in an identity
 * check or in the tutorial.
 */
function* followAfterSignIn$() {
  // The link that has opened the app goes first.
  yield* call(untilNavigatorMounted);
  yield* untilMoved$(() => currentScreen() === 'Map');
  // As long as details are missing, the map would lead back here, again and again.
  if (yield* select(isKeptByProfile)) return;
  const link = keptLink();
  if (!link) return;
  keepLink(undefined);
  // A link for the map is dropped when the rider has begun something there. A voucher is not: it may be for the first
  // ride.
  const isForMap = parseLink(link).path === 'map';
  if (!isForMap || (yield* select(selectIsMapIdle))) yield* put(setInitialRoute(link));
}

/** Drops the kept link to a vehicle when the rider presses another one. */
function* forgetOtherVehicle$({ payload }: ReturnType<typeof getTermsAndConditionsByVehicle>) {
  const { params } = parseLink(keptLink() ?? '');
  if ((!params.vehicleCode && !params.vehicleId) || !('vehicleId' in payload)) return;
  const chosen = yield* select(selectKnownVehicle, payload);
  if (chosen && !isNamedBy(params)(chosen)) keepLink(undefined);
}

/** If the session ends this soon after a link was followed, the rider has hardly seen the link's screen. */
const LONGEST_FOLLOWING = MINUTE;

let newest = { link: '', at: 0 };

/** Links and notices wait in `initialRoute`; the newest counts. */
export function* waitingLinkSagas() {
  yield* every(appLoaded, follow$('&initialRoute'));
  yield* every(setInitialRoute, follow$());
  yield* every(setInitialRoute, function* ({ payload }: ReturnType<typeof setInitialRoute>) {
    if (payload) newest = { link: payload, at: Date.now() };
  });
  yield* every(setAppState, follow$());
  yield* latest(redirectionDone, followAfterSignIn$);
  yield* every(getTermsAndConditionsByVehicle, forgetOtherVehicle$);
  yield* every(logoutUser, function* ({ payload }: ReturnType<typeof logoutUser>) {
    // It is not for the next rider.
    keepLink(undefined);
    const isFresh = Date.now() - newest.at < LONGEST_FOLLOWING;
    if (payload === 'ended' && isFresh) yield* put(setInitialRoute(newest.link));
  });
}
