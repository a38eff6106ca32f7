import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import type { FileToUpload } from '@/core/client/fileService';
import { uploadFileApi } from '@/core/endpoints/rentals';
import { NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { request$ } from '@/core/store/requests';
import { rentalOperation, selectSharingVehicle } from '@/map/store/actions';
import { selectRentalById } from '@/map/store/selectors';
import {
  cancelTakePhoto,
  type takePhoto,
  takePhotoFail,
  takePhotoSuccess,
  uploadFileFail,
} from '@/profile/store/actions';
import { setAppState } from '@/signin/store/actions';
import { selectAppState } from '@/signin/store/selectors';
import { setEndingRental } from '../actions';
import { selectEndingRentalId } from '../selectors';

const LONGEST_UPLOAD = 5000;

export function* uploadFileForRental$(photo: FileToUpload) {
  const abort = new AbortController();
  try {
    const send = () => uploadFileApi(photo, abort.signal, LONGEST_UPLOAD);
    const outcome = yield* request$({ send, expect: recordOf });
    if (outcome.kind === 'answered') return outcome.result;
    yield* put(setError({ error: outcome.error, action: uploadFileFail }));
    return undefined;
  } finally {
    // Cancels the upload, so that it doesn't slow down the request that ends the ride.
    abort.abort();
  }
}

/** Milliseconds in which most uploads are done. */
const USUAL_UPLOAD = 2000;

/**
 * Waits until the rider puts the phone away during a slow upload. An iPhone soon halts such an app, and the rider may
 * be on their way into the metro.
 */
function* putAway$() {
  yield* delay(USUAL_UPLOAD);
  while ((yield* select(selectAppState)) !== 'background') yield* take(setAppState);
}

/** Ends the ride with its photo, or without one when the upload fails or takes too long. */
export function* takePhoto$({ payload }: ReturnType<typeof takePhoto>) {
  const { selectedRental, ...photo } = payload;
  try {
    const rentalId = selectedRental?.id ?? (yield* select(selectEndingRentalId));
    if (!rentalId) {
      yield* put(takePhotoFail({}));
      NavigationService.back();
      return;
    }
    const { file, closed } = yield* race({
      file: call(uploadFileForRental$, photo),
      late: delay(LONGEST_UPLOAD),
      putAway: call(putAway$),
      closed: take(cancelTakePhoto),
    });
    if (closed) return;
    const position = (yield* select(selectRentalById, rentalId))?.vehicle?.position;
    yield* put(takePhotoSuccess(file ? { ...file, rentalId, position } : {}));
    yield* put(rentalOperation({ rentalId, state: 'END', ...(file ? { fileId: file.id } : {}) }));
    // A second press of the shutter, while the screen closes, ends nothing.
    yield* put(setEndingRental(null));
    yield* put(selectSharingVehicle({}));
    // Not "Back": the page about the camera's permission may lie in between.
    NavigationService.navigate('Map');
  } catch (error) {
    yield* put(setError({ error, action: takePhotoFail }));
  }
}
