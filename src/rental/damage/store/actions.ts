/*
 * Defines the actions by which the damage screens change their part of the store. Calls to the
 * backend come as a request, a success and a failure; the plain actions change state on the phone
 * alone.
 */
import { createAction } from '@reduxjs/toolkit';
import type { FileToUpload, UploadedFile } from '@/core/client/fileService';
import type { DamageReportRequest, VehicleDamage } from '@/core/records/vehicle';
import { createRemoteActions } from '@/core/store/actions';

/**
 * The three are told apart by position, so their order matters. The first type is the request's
 * payload, the second that of the success.
 */
export const [takePhotoDamage, takePhotoDamageSuccess, takePhotoDamageFail] = createRemoteActions<
  FileToUpload,
  UploadedFile
>('[DAMAGE] takePhotoDamage');
/**
 * Adds a single address to those already there.
 */
export const setImagesUri = createAction<string>('[DAMAGE] set images uri');
/** Removes a photo whose upload has failed. */
export const removeImageUri = createAction<string>('[DAMAGE] remove image uri');
export const resetImagesAndFiles = createAction('[DAMAGE] reset images and files');

/**
 * Takes the part's code, not its label, and selects the part as well.
 */
export const setPart = createAction<string>('[DAMAGE] set part');
export const [reportDamage, reportDamageSuccess, reportDamageFail] = createRemoteActions<
  DamageReportRequest,
  object
>('[DAMAGE] report damage');

export const [getDamages, getDamagesSuccess, getDamagesFail] = createRemoteActions<
  { vehicleId: number },
  VehicleDamage[]
>('[DAMAGE] get damages');
export const clearDamages = createAction('[DAMAGE] clear damages');

/**
 * Carries the whole request: the reducer compares its vehicleId, and the form reads the text and
 * photos back from it.
 */
export const addSavedPart = createAction<DamageReportRequest>('[DAMAGE] add saved part');
export const removeSavedPart = createAction<string>('[DAMAGE] remove saved part');
export const clearSavedParts = createAction('[DAMAGE] clear saved parts');
