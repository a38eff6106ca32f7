import type { RootState } from '@/core/store/state';
import type { ParkingPhoto } from './actions';

export const selectIsPhotoInProgress = (state: RootState) =>
  state.verification.takePhoto.inProgress;

/** The photo that waits for the end of this very ride. */
export const selectParkingPhoto = (state: RootState, rentalId: number) => {
  const { file } = state.verification.takePhoto;
  return file.id && file.rentalId === rentalId ? (file as ParkingPhoto) : undefined;
};

export const selectVerificationMethod = (state: RootState) => state.verification.verificationMethod;

export const selectDocumentUnderWay = (state: RootState) => state.verification.documents.underWay;

export const selectSentDocuments = (state: RootState) => state.verification.documents.sent;
