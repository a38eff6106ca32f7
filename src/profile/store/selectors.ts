import type { RootState } from '@/core/store/state';
import { selectHasMoved } from '@/map/store/selectors';
import type { ParkingPhoto } from './actions';

export const selectIsPhotoInProgress = (state: RootState) =>
  state.verification.takePhoto.inProgress;

/** The uploaded photo for the end of this ride, as long as its vehicle has not moved. */
export const selectParkingPhoto = (state: RootState, rentalId: number) => {
  const { file } = state.verification.takePhoto;
  if (!file.id || file.rentalId !== rentalId) return undefined;
  return selectHasMoved(state, rentalId, file.position) ? undefined : (file as ParkingPhoto);
};

export const selectVerificationMethod = (state: RootState) => state.verification.verificationMethod;

export const selectDocumentUnderWay = (state: RootState) => state.verification.documents.underWay;

export const selectSentDocuments = (state: RootState) => state.verification.documents.sent;
