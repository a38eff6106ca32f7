import { createAction } from '@reduxjs/toolkit';
import type { FileToUpload, UploadedFile } from '../../core/client/fileService';
import type { Rental, RideFeedback } from '../../core/records/rental';
import { createRemoteActions } from '../../core/store/actions';

/** A parking photo belongs to the ride that it was taken for. */
export type ParkingPhoto = UploadedFile & { rentalId: number };

export const uploadFileFail = createAction<unknown>('[VERIFICATION] upload file fail');

/** Uploads the parking photo and ends the ride whose end was checked, or the given one. */
export const [takePhoto, takePhotoSuccess, takePhotoFail] = createRemoteActions<
  FileToUpload & { selectedRental?: Pick<Rental, 'id'> },
  ParkingPhoto | Record<string, never> | undefined
>('[VERIFICATION]  take photo');
/** The rider left the photo screen: the ride goes on. */
export const cancelTakePhoto = createAction('[VERIFICATION]  take photo cancel');

export const [submitFeedback, submitFeedbackSuccess, submitFeedbackFail] = createRemoteActions<
  RideFeedback & { rentalId: number }
>('[VERIFICATION]  submit feedback');
