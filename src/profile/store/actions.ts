import { createAction } from '@reduxjs/toolkit';
import type { FileToUpload, UploadedFile } from '@/core/client/fileService';
import type { VerificationInitResponse } from '@/core/records/customer';
import type { Point } from '@/core/records/geometry';
import type { Rental, RideFeedback } from '@/core/records/rental';
import { createRemoteActions } from '@/core/store/actions';

/** A parking photo belongs to one ride and one place. */
export type ParkingPhoto = UploadedFile & { rentalId: number; position?: Point };

/** Asks how the rider can prove their identity; null where the tenant's staff check it. */
export const [initVerification, initVerificationSuccess, initVerificationFail] =
  createRemoteActions<void, VerificationInitResponse | null>('[VERIFICATION] init');

export const [uploadFile, uploadFileSuccess, uploadFileFail] = createRemoteActions<
  FileToUpload,
  UploadedFile
>('[VERIFICATION] upload file');

/** Uploads the parking photo and ends the ride: the given one, or the one whose end was checked. */
export const [takePhoto, takePhotoSuccess, takePhotoFail] = createRemoteActions<
  FileToUpload & { selectedRental?: Pick<Rental, 'id'> },
  ParkingPhoto | Record<string, never> | undefined
>('[VERIFICATION]  take photo');
/** The rider has left the photo screen without a photo, so the ride goes on. */
export const cancelTakePhoto = createAction('[VERIFICATION]  take photo cancel');

export const [submitFeedback, submitFeedbackSuccess, submitFeedbackFail] = createRemoteActions<
  RideFeedback & { rentalId: number }
>('[VERIFICATION]  submit feedback');
