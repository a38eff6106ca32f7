import type { ParkingPhoto } from './actions';
import type { VerificationRoot } from './state';

export const selectIsPhotoInProgress = (state: VerificationRoot) =>
  state.verification.takePhoto.inProgress;

/** The photo that waits for the end of this very ride. */
export const selectParkingPhoto = (state: VerificationRoot, rentalId: number) => {
  const { file } = state.verification.takePhoto;
  return file.id && file.rentalId === rentalId ? (file as ParkingPhoto) : undefined;
};
