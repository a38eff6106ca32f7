import { put, select } from 'typed-redux-saga';
import { every } from '@/core/store/listeners';
import { links } from '@/platform/links';
import { appLoaded, clearInitialRoute, setAppState, setInitialRoute } from '@/signin/store/actions';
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

/** Whatever leads into the app from outside waits in `initialRoute`, and the newest counts. */
export function* waitingLinkSagas() {
  yield* every(appLoaded, follow$('&initialRoute'));
  yield* every(setInitialRoute, follow$());
  yield* every(setAppState, follow$());
}
