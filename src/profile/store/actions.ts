import { createAction } from '@reduxjs/toolkit';
import type { FileToUpload, UploadedFile } from '@/core/client/fileService';
import type { VerificationInitResponse } from '@/core/records/customer';
import type { Point } from '@/core/records/geometry';
import type { Rental, RideFeedback } from '@/core/records/rental';
import { createRemoteActions } from '@/core/store/actions';

/** A parking photo belongs to the ride that it was taken for, and to the place. */
export type ParkingPhoto = UploadedFile & { rentalId: number; position?: Point };

/** Asks by which way the rider can prove who they are; null where the tenant checks by hand. */
export const [initVerification, initVerificationSuccess, initVerificationFail] =
  createRemoteActions<void, VerificationInitResponse | null>('[VERIFICATION] init');

export const [uploadFile, uploadFileSuccess, uploadFileFail] = createRemoteActions<
  FileToUpload,
  UploadedFile
>('[VERIFICATION] upload file');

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
