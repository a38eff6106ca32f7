import { latest, writing } from '@/core/store/listeners';
import { checkVeriff, requestDeletion } from '@/map/store/actions';
import { appLoaded } from '@/signin/store/actions';
import { initVerification, uploadFile } from './actions';
import { requestDeletion$ } from './deletion';
import {
  checkVeriff$,
  initializeVerification$,
  sendLostDocument$,
  uploadFile$,
} from './verification';

export function* verificationSagas() {
  yield* latest(initVerification, initializeVerification$);
  yield* writing(uploadFile, uploadFile$);
  yield* latest(appLoaded, sendLostDocument$);
  yield* latest(checkVeriff, checkVeriff$);
  yield* writing(requestDeletion, requestDeletion$);
}
