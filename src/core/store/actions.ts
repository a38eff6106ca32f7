import { createAction } from '@reduxjs/toolkit';

/**
 * The three actions of a remote operation: request, success and failure. The types of the last two are the request's
 * type followed by " success" and " fail", with the space.
 */
export function createRemoteActions<Request = void, Answer = unknown>(type: string) {
  return [
    createAction<Request>(type),
    createAction<Answer>(`${type} success`),
    createAction<unknown>(`${type} fail`),
  ] as const;
}

/*
 * Actions that core dispatches. Each belongs to a domain, which reduces and re-exports it.
 */

// signin
/** "ended": the backend has ended the session, not the rider. */
export const logoutUser = createAction<'ended' | undefined>('[AUTH] Logout customer ');
export const setInitialRoute = createAction<string | null | undefined>('[Auth] set initial route');
export const setIsAlertOpen = createAction<{
  isOpen: boolean;
  alertErrorStatus?: number | string;
}>('[MAP] set is alert open');
export const setUpdateAppVersion = createAction<boolean | undefined>(
  '[MAP] set update app version',
);
export const setNetworkRequestError = createAction<boolean>('[AUTH] set networkrequest error');
export const [getAppSettingsByKey, getAppSettingsByKeySuccess, getAppSettingsByKeyFail] =
  createRemoteActions<void, SettingsEntry[]>('[AUTH] get app settings by key');
export const [getLocalisation, getLocalisationSuccess, getLocalisationFail] =
  createRemoteActions('[AUTH] get localisation');

export interface SettingsEntry {
  key: string;
  value: unknown;
}

// map
export const checkLocationPermissionMap = createAction<boolean>(
  '[MAP] check location permission map',
);
export const setModalTermsAndCond = createAction<boolean>('[Modal] is visible');
export const buyTime = createAction('[MAP] buy time');
export const setMultipleRentalProcess = createAction(
  '[MAP] set multiple rental process',
  (inProgress: boolean, rentalId: number | null, operation: string) => ({
    payload: { inProgress, rentalId, operation },
  }),
);

export interface DirectionRequest {
  startLat: number;
  startLng: number;
  endLat: number;
  endLng: number;
  profile?: string;
}
export const getDirection = createAction<DirectionRequest>('[MAP] get direction');
export const getActiveRadar = createAction('[MAP] get active radar');

// push registration
export const [postOneSignalToken, postOneSignalTokenSuccess, postOneSignalTokenFail] =
  createRemoteActions<{ deviceId: string }>('[ONE_SIGNAL] post one signal');

interface GlobalError {
  error: unknown;
  /** Makes the operation's fail action from the error. */
  action?: (error: unknown) => { type: string };
  /** False keeps a client-side exception out of the error reporter. */
  reThrow?: boolean;
}
/** What every workflow dispatches after a failure. */
export const setError = createAction<GlobalError>('[Error] set global error');
