/*
 * Connects actions to the sagas that answer them. The upload and the deletion request go through
 * `leading`, the others through `latest`. `goOn$` waits for `uploadFileSuccess`, which
 * `uploadFile$` puts only once the document is attached to the account.
 */
import { latest, leading } from '@/core/store/listeners';
import { checkVeriff, requestDeletion } from '@/map/store/actions';
import { goOn$ } from '@/signin/store/workflows/account';
import { initVerification, uploadFile, uploadFileSuccess } from './actions';
import { requestDeletion$ } from './deletion';
import { checkVeriff$, initializeVerification$, uploadFile$ } from './verification';

export function* verificationSagas() {
  yield* latest(initVerification, initializeVerification$);
  yield* leading(uploadFile, uploadFile$);
  // Separate, so that the next document can be sent meanwhile.
  yield* latest(uploadFileSuccess, () => goOn$());
  yield* latest(checkVeriff, checkVeriff$);
  yield* leading(requestDeletion, requestDeletion$);
}
