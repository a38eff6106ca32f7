import { delay, put, race, take } from 'typed-redux-saga';
import { setInitialIsSignedFinished } from '@/signin/store/actions';
import { type setLinkedModeApp, setModeApp } from '../actions';

/** A notice that is touched in the running app brings no check with it. */
const CHECK_LIMIT = 10_000;

/**
 * A link that arrives while the app runs mostly brings it back to the front, and each return begins a
 * start check, which sets the tenant's mode at its end: the link's mode has to come after it, too.
 */
export function* setLinkedModeApp$({ payload }: ReturnType<typeof setLinkedModeApp>) {
  yield* put(setModeApp(payload));
  const [isChecked] = yield* race([take(setInitialIsSignedFinished), delay(CHECK_LIMIT)]);
  if (isChecked) yield* put(setModeApp(payload));
}
