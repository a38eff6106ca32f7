/*
 * Declares the messages that move the rider's position, the map's region, the route, branches,
 * promotion areas, points of interest and charging stations. Where a request awaits an answer,
 * createRemoteActions makes a triple of request, success and failure, typed by the request's
 * argument and the answer's payload. The single actions carry a finished value, or just a signal.
 * Nothing is stored here: foldPlaces is what writes their payloads into the map slice.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Branch, PointOfInterest, PromotionArea } from '@/core/records/branch';
import type { ChargingStation } from '@/core/records/station';
import { createRemoteActions } from '@/core/store/actions';
import type { Circle, Direction } from './state';

/** "latitude;longitude", or empty without permission. */
export const [setPosition, setPositionSuccess, setPositionFail] = createRemoteActions<void, string>(
  '[MAP] set position',
);
/**
 * May carry just some of the circle's fields. They are merged over the held circle, so { rad: 2 }
 * keeps the centre.
 */
export const setRegionInfo = createAction<Partial<Circle>>('[MAP] set region info');
export const setRegionChanges = createAction<boolean>('[MAP] set region changes');
export const getDirectionSuccess = createAction<Direction>('[MAP] get direction success');
export const getDirectionFail = createAction<unknown>('[MAP] get direction fail');
export const getDirectionReset = createAction('[MAP] get direction reset');
export const setDuration = createAction<{ duration: number }>('[MAP] set duration');
export const setNavigateToStart = createAction<boolean>(
  '[MAP] set show navigation to starting position',
);
export const [getBranch, getBranchSuccess, getBranchFail] = createRemoteActions<void, Branch[]>(
  '[MAP] get branch',
);
export const [getPromotionBranch, getPromotionBranchSuccess, getPromotionBranchFail] =
  createRemoteActions<void, PromotionArea[]>('[MAP] get promotion branch');
export const getIntersectableBranchesSuccess = createAction<{
  intersectableBranches: Pick<Branch, 'id'>[];
  branchId: number | null;
}>('[MAP] get intersectable branches success');
export const getIntersectableBranchesFail = createAction<unknown>(
  '[MAP] get intersectable branches fail',
);
export const [getPointsOfInterest, getPointsOfInterestSuccess, getPointsOfInterestFail] =
  createRemoteActions<void, { pointsData: PointOfInterest[] }>('[MAP] get points of interest');
export const selectPointsOfInterest = createAction<PointOfInterest | null>(
  '[MAP] select points of interest',
);
export const [getOCPIStations, getOCPIStationsSuccess, getOCPIStationsFail] = createRemoteActions<
  void,
  { pointsData: ChargingStation[] }
>('[MAP] get OCPI stations');
/**
 * Null deselects the station, and a route that starts at it is dropped too.
 */
export const selectOCPIStation = createAction<ChargingStation | null>('[MAP] select OCPI station');
/**
 * Needs the id alone; setOCPIStationPorts brings back a whole station, which counts only while
 * that id is still selected.
 */
export const getOCPIStationPorts = createAction<Pick<ChargingStation, 'id'>>(
  "[MAP] get OCPI station's ports",
);
export const setOCPIStationPorts = createAction<ChargingStation>("[MAP] set OCPI station's ports");
export const startDispatchEveryMinutes = createAction('[MAP] start dispatch');
