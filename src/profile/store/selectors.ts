import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import { selectRentalById } from '@/map/store/selectors';
import type { ParkingPhoto } from './actions';

export const selectIsPhotoInProgress = (state: RootState) =>
  state.verification.takePhoto.inProgress;

/** In kilometres. A vehicle that stands still wavers by less. */
const SAME_PLACE = 0.05;

/** The photo that waits for the end of this very ride, as long as its vehicle has not moved. */
export const selectParkingPhoto = (state: RootState, rentalId: number) => {
  const { file } = state.verification.takePhoto;
  if (!file.id || file.rentalId !== rentalId) return undefined;
  const [lng, lat] = file.position?.coordinates ?? [];
  const [newLng, newLat] = selectRentalById(state, rentalId)?.vehicle?.position?.coordinates ?? [];
  const hasMoved =
    lng && lat && newLng && newLat && distance(lat, lng, newLat, newLng, 'K') > SAME_PLACE;
  return hasMoved ? undefined : (file as ParkingPhoto);
};

export const selectVerificationMethod = (state: RootState) => state.verification.verificationMethod;

export const selectDocumentUnderWay = (state: RootState) => state.verification.documents.underWay;

export const selectSentDocuments = (state: RootState) => state.verification.documents.sent;
