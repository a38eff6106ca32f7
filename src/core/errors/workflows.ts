/*
 * Handles each `setError` action in one place: it first passes the error to the failed operation's
 * own action, then either reports or logs it.
 */
import { call, put } from 'typed-redux-saga';
import { NotSent } from '../client/transport';
import { setError } from '../store/actions';
import { every } from '../store/listeners';
import { captureException } from '../telemetry/errorReporter';

/**
 * Nothing is certain here, because anything can be thrown. `Object(error)` turns null into an
 * empty object, so reading these fields can't fail.
 */
interface KnownFailure {
  status?: number;
  data?: { errorCode?: string; userMessage?: string; errorMessage?: string };
}

/** Ends the progress of the failed operation. Faults of the app are reported, everything else is logged. */
export function* setError$({ payload }: ReturnType<typeof setError>) {
  // `reThrow: false` keeps even a fault out of the reports; it is then only logged.
  const { error, action, reThrow = true } = payload;
  if (action) yield* put(action(error));
  const { data, status } = Object(error) as KnownFailure;
  const isBackendError = data?.errorCode || data?.userMessage || data?.errorMessage;
  const isFault = error instanceof Error && !(error instanceof NotSent) && !isBackendError;
  if (isFault && reThrow) yield* call(captureException, error);
  else console.log('Request failed', { status, errorCode: data?.errorCode });
}

export function* errorSagas() {
  yield* every(setError, setError$, { survivesLogout: true });
}
