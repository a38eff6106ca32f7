/*
 * Connects the rider's account by the token that a link carries. The handler checks that there is
 * something to connect, asks the rider, sends the token and loads the customer again. Its closing
 * pause keeps the saga busy, which drops a repeated link only if the watcher ignores links during
 * a run.
 */
import { call, delay, put, select } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
import { addTavikSignUpMethod, getCustomerApi } from '@/core/endpoints/customer';
import { NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { getIsTavikUser } from '@/core/utils/tavik';
import {
  type handleTavikDeeplink,
  handleTavikDeeplinkFail,
  handleTavikDeeplinkSuccess,
} from '@/map/store/actions';
import { askAlert } from '@/platform/alert';
import { getCustomerSuccess } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';

/** Anybody can send a link: only the rider may connect another account with theirs. */
const askRider = () =>
  askAlert(
    strings('Tavik.connectTitle'),
    strings('Tavik.connectQuestion'),
    [
      { text: strings('Modal.no'), style: 'cancel', answer: false },
      { text: strings('Modal.yes'), answer: true },
    ],
    { isUnasked: true },
  );

/** Returns whether it has worked. */
function* connect$(token: string) {
  const { paymentSourceIsAvailable } = yield* select(selectCustomer);
  // An unknown payment source counts as none. The screen changes before the token is sent, and
  // nothing waits for it.
  if (paymentSourceIsAvailable !== true) NavigationService.navigate('Tutorial');
  const isConnected = yield* write$({
    send: () => addTavikSignUpMethod({ token }),
    expect: accepted,
    fail: handleTavikDeeplinkFail,
  });
  // An error while loading the customer isn't caught here but in the handler.
  if (isConnected) yield* put(getCustomerSuccess(recordOf(yield* call(getCustomerApi))));
  return isConnected;
}

/** The same link often arrives twice: the second one is dropped. */
const REPEAT_PAUSE = 5000;

export function* handleTavikDeeplink$({ payload }: ReturnType<typeof handleTavikDeeplink>) {
  try {
    const isNew = payload.token && !getIsTavikUser(yield* select(selectCustomer));
    // Runs from left to right: without a token or after a "no" nothing is sent, and success still
    // follows. Only a failed connection returns here. It skips the pause, so the same link can be
    // tried again at once.
    if (isNew && (yield* call(askRider)) && !(yield* connect$(payload.token as string))) return;
    yield* put(handleTavikDeeplinkSuccess());
    yield* delay(REPEAT_PAUSE);
  } catch (error) {
    yield* put(setError({ error, action: handleTavikDeeplinkFail }));
  }
}
