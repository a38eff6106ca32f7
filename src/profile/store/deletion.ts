/*
 * Sends the deletion request and, once it is accepted, reports the success and opens the
 * confirmation.
 */
import { put } from 'typed-redux-saga';
import { accepted } from '@/core/client/answers';
import { requestDeletionApi } from '@/core/endpoints/customer';
import { write$ } from '@/core/store/requests';
import {
  requestDeletionFail,
  requestDeletionSuccess,
  setDeleteAccountDialog,
} from '@/map/store/actions';

/** The confirmation is shown only after the backend has accepted the request. */
export function* requestDeletion$() {
  const isTaken = yield* write$({
    send: requestDeletionApi,
    expect: accepted,
    fail: requestDeletionFail,
  });
  // A failed request ends here, with `requestDeletionFail` given to `write$` for that case, so no
  // confirmation opens.
  if (!isTaken) return;
  yield* put(requestDeletionSuccess());
  yield* put(setDeleteAccountDialog(true));
}
