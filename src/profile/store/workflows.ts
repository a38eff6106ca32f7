import { latest, writing } from '@/core/store/listeners';
import { checkVeriff, requestDeletion } from '@/map/store/actions';
import { awaitReport, initVerification, uploadFile } from './actions';
import { requestDeletion$ } from './deletion';
import { awaitReport$, checkVeriff$, initializeVerification$, uploadFile$ } from './verification';

export function* verificationSagas() {
  yield* latest(initVerification, initializeVerification$);
  yield* latest(awaitReport, awaitReport$);
  yield* writing(uploadFile, uploadFile$);
  yield* latest(checkVeriff, checkVeriff$);
  yield* writing(requestDeletion, requestDeletion$);
}
