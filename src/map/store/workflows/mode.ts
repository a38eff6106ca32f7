import { delay, put, race, take } from 'typed-redux-saga';
import { setInitialIsSignedFinished } from '@/signin/store/actions';
import { type setLinkedModeApp, setModeApp } from '../actions';

/** The check may have ended before the link was read. */
const CHECK_LIMIT = 10_000;

/**
 * A link that arrives while the app runs brings it back to the front, and each return begins a
 * start check, which sets the tenant's mode at its end: the link's mode has to come after it.
 */
export function* setLinkedModeApp$({ payload }: ReturnType<typeof setLinkedModeApp>) {
  yield* race([take(setInitialIsSignedFinished), delay(CHECK_LIMIT)]);
  yield* put(setModeApp(payload));
}
