import type { PayloadAction } from '@reduxjs/toolkit';
import { call, delay, put, race } from 'typed-redux-saga';
import { ANSWER_LIMIT, type Failure, type Response } from '@/core/client/transport';
import { STATUSES_TO_THROW_GENERAL_MESSAGE } from '@/core/constants';
import { setError } from '@/core/store/actions';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';

/** No request went out; the client has told the rider that there is no connection. */
class NotSent extends Error {
  override name = 'NotSent';
}

/**
 * A request on whose spinner the rider's eyes rest: it ends even where the platform would wait for
 * ever, and it either brings an answer or throws.
 */
export function* watched$<Answer>(request: () => Promise<Response<Answer> | undefined>) {
  const { answer, isLate } = yield* race({
    answer: call(request),
    isLate: delay(ANSWER_LIMIT),
  });
  if (isLate) throw undefined;
  if (!answer) throw new NotSent('No connection');
  return answer;
}

/** The client shows refusals that have something to say; of everything else it keeps quiet. */
function isRiderTold(error: unknown) {
  if (error instanceof NotSent) return true;
  const { data, status } = Object(error) as Partial<Failure>;
  const { userMessage, errorMessage } = Object(data) as NonNullable<Failure['data']>;
  return Boolean(
    userMessage || errorMessage || STATUSES_TO_THROW_GENERAL_MESSAGE.has(String(status)),
  );
}

export function* failWatched$(error: unknown, action: (error: unknown) => PayloadAction<unknown>) {
  yield* put(setError({ error, action }));
  if (isRiderTold(error)) return;
  showAlert(strings('Alert.networkTimeoutTitle'), strings('Alert.slowInternetConnectionMessage'));
}
