/*
 * Declares the messages for the radar's dialogs, its chosen settings and its remote calls. Loading
 * answers with a list of radars, while posting and patching answer with a single one. foldRadar
 * keeps each call's progress and result in a separate operation.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Radar, RadarRequest } from '@/core/records/branch';
import { createRemoteActions } from '@/core/store/actions';

export const openRadarModal = createAction<boolean>('[MAP] open radar modal');
export const openRadarStatusModal = createAction<boolean>('[MAP] open radar status modal');
export const getActiveRadarSuccess = createAction<Radar[]>('[MAP] get active radar success');
export const getActiveRadarFail = createAction<unknown>('[MAP] get active radar fail');
export const [postRadarData, postRadarDataSuccess, postRadarDataFail] = createRemoteActions<
  RadarRequest,
  Radar
>('[MAP] post radar data');
/**
 * A change needs the id and both the start time and the radius, even if just one of them differs.
 */
export const [patchRadarData, patchRadarDataSuccess, patchRadarDataFail] = createRemoteActions<
  Pick<Radar, 'id' | 'startTime' | 'radius'>,
  Radar
>('[MAP] patch radar data');
/** `isByItself`: the app does it without the rider, who therefore isn't told of a failure. */
export const [deleteRadar, deleteRadarSuccess, deleteRadarFail] = createRemoteActions<
  Pick<Radar, 'id'> & { isByItself?: boolean },
  unknown
>('[MAP] delete radar data');
export const setRadarRadius = createAction<number>('[MAP] set radar radius');
/**
 * foldRadar divides this radius by 1000 before storing it, unlike that of setRadarRadius.
 */
export const setRadarData = createAction<{ radius: number; datetime: string; duration: number }>(
  '[MAP] set radar data',
);
