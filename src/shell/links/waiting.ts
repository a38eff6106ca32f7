import { put, select } from 'typed-redux-saga';
import { currentScreen, untilMoved$ } from '@/core/navigation';
import { logoutUser } from '@/core/store/actions';
import { every, latest } from '@/core/store/listeners';
import { owesProfile } from '@/core/utils/profile';
import { links } from '@/platform/links';
import {
  appLoaded,
  clearInitialRoute,
  redirectionDone,
  setAppState,
  setInitialRoute,
} from '@/signin/store/actions';
import { selectAppLoaded, selectInitialRoute, selectIsInFront } from '@/signin/store/selectors';
import { LinkingService } from './linkingService';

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
  yield* untilMoved$(() => currentScreen() === 'Map');
  // Without the rider's record nobody can say what is missing: the map would send them here again, without end.
  if (owesProfile()) return;
  const link = LinkingService.takeLinkAfterSignIn();
  if (link) yield* put(setInitialRoute(link));
}

/** Whatever leads into the app from outside waits in `initialRoute`, and the newest counts. */
export function* waitingLinkSagas() {
  yield* every(appLoaded, follow$('&initialRoute'));
  yield* every(setInitialRoute, follow$());
  yield* every(setAppState, follow$());
  yield* latest(redirectionDone, followAfterSignIn$);
  // The next rider has not followed it.
  yield* every(logoutUser, function* () {
    LinkingService.takeLinkAfterSignIn();
  });
}
