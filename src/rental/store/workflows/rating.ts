/*
 * Sends the rider's feedback and puts the success only after an accepted answer; a failure is left
 * to `write$`, which gets `submitFeedbackFail` for it.
 */
import { put } from 'typed-redux-saga';
import { accepted } from '@/core/client/answers';
import { submitFeedbackApi } from '@/core/endpoints/rentals';
import { write$ } from '@/core/store/requests';
import {
  type submitFeedback,
  submitFeedbackFail,
  submitFeedbackSuccess,
} from '@/profile/store/actions';

export function* submitFeedback$({ payload }: ReturnType<typeof submitFeedback>) {
  const isTaken = yield* write$({
    send: () => submitFeedbackApi(payload),
    expect: accepted,
    fail: submitFeedbackFail,
    // The rider has left the summary.
    tell: false,
  });
  if (isTaken) yield* put(submitFeedbackSuccess({}));
}
