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

/** Hands the router the link or opened notice that waits, with its mark if it opened the app. */
const follow$ = (mark = '') =>
  function* () {
    const link = yield* select(selectInitialRoute);
    if (!link || !(yield* select(selectAppLoaded)) || !(yield* select(selectIsInFront))) return;
    yield* put(clearInitialRoute());
    // Only now: until it is followed, a restart of the code finds it again.
    links.forgetInitialLink?.();
    LinkingService.linkRoute(link + mark);
  };

/**
 * Once the rider is back on the map: the sign-up may end on a bank's page, in the wallet, in a check of their identity
 * or in the tutorial.
 */
function* followAfterSignIn$() {
  // The link that has opened the app goes first.
  yield* call(untilNavigatorMounted);
  yield* untilMoved$(() => currentScreen() === 'Map');
  // Without the rider's record nobody can say what is missing: the map would send them here again, without end.
  if (yield* select(isKeptByProfile)) return;
  const link = keptLink();
  if (!link) return;
  keepLink(undefined);
  // Whoever has begun something else on the map stays there. A voucher can't wait: it may be for the first ride.
  const isForMap = parseLink(link).path === 'map';
  if (!isForMap || (yield* select(selectIsMapIdle))) yield* put(setInitialRoute(link));
}

/** Whoever has pressed another vehicle since wants that one, also where their profile had to come first. */
function* forgetOtherVehicle$({ payload }: ReturnType<typeof getTermsAndConditionsByVehicle>) {
  const { params } = parseLink(keptLink() ?? '');
  if ((!params.vehicleCode && !params.vehicleId) || !('vehicleId' in payload)) return;
  const chosen = yield* select(selectKnownVehicle, payload);
  if (chosen && !isNamedBy(params)(chosen)) keepLink(undefined);
}

/** Whoever has to sign in anew so soon after a link has hardly got what they wanted by it. */
const LONGEST_FOLLOWING = MINUTE;

let newest = { link: '', at: 0 };

/** Whatever leads into the app from outside waits in `initialRoute`, and the newest counts. */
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
    // The next rider has not followed it.
    keepLink(undefined);
    const isFresh = Date.now() - newest.at < LONGEST_FOLLOWING;
    if (payload === 'ended' && isFresh) yield* put(setInitialRoute(newest.link));
  });
}
