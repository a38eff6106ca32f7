/*
 * Asks the backend to delete the customer's account. An empty answer is turned into an exception,
 * so it takes the same way through setError as a failed request, and neither the success nor the
 * dialog is dispatched.
 */
import { call, put } from 'typed-redux-saga';
import { UnexpectedAnswer } from '@/core/client/answers';
import { requestDeletionApi } from '@/core/endpoints/customer';
import { setError } from '@/core/store/actions';
import { requestDeletionFail, requestDeletionSuccess, setDeleteAccountDialog } from '../actions';

/** The confirmation shows only once the backend has taken the request. */
export function* requestDeletion$() {
  try {
    const answer = yield* call(requestDeletionApi);
    if (!answer) throw new UnexpectedAnswer('No answer');
    yield* put(requestDeletionSuccess());
    yield* put(setDeleteAccountDialog(true));
  } catch (error) {
    yield* put(setError({ error, action: requestDeletionFail }));
  }
}
