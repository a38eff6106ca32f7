import { latest, writing } from '@/core/store/listeners';
import { checkVeriff, requestDeletion } from '@/map/store/actions';
import { initVerification, uploadFile } from './actions';
import { requestDeletion$ } from './deletion';
import { checkVeriff$, initializeVerification$, uploadFile$ } from './verification';

export function* verificationSagas() {
  yield* latest(initVerification, initializeVerification$);
  yield* writing(uploadFile, uploadFile$);
  yield* latest(checkVeriff, checkVeriff$);
  yield* writing(requestDeletion, requestDeletion$);
}
