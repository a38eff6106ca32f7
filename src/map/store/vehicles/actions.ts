/*
 * Names the events that change the vehicles, their categories, the filter and the selected
 * vehicle's sheet. A remote set holds a request, its success and its failure, typed by the
 * payloads of the first two. For vehicles and categories, the reducer marks progress at the
 * request and ends it at either outcome.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { createRemoteActions } from '@/core/store/actions';
import type { Circle } from '../places/state';

export const [getAllVehicles, getAllVehiclesSuccess, getAllVehiclesFail] = createRemoteActions<
  { forceFetch?: boolean } | undefined,
  Vehicle[]
>('[MAP] get vehicle for user');
export const setLastLoadedCircleArea = createAction<Circle>('[MAP] set last loaded circle area');
export const [getVehiclesCategories, getVehiclesCategoriesSuccess, getVehiclesCategoriesFail] =
  createRemoteActions<void, VehicleCategory[]>('[MAP] get vehicles position');
/**
 * Also trims the rider's choice: the reducer drops chosen ids that are not offered here.
 */
export const availableFilterCategories = createAction<{ vehicleCategories: VehicleCategory[] }>(
  '[MAP] available filter vehicle categories',
);
export const filterVehicleCategories = createAction<{ vehicleCategories: number[] | null }>(
  '[MAP] filter vehicle categories',
);
/** An empty record or false deselects. */
export const [selectSharingVehicle, selectSharingVehicleSuccess, selectSharingVehicleFail] =
  createRemoteActions<Partial<Vehicle> | false, Partial<Vehicle>>('[MAP] select sharing pointer');
/**
 * True also closes a selected point, a selected station and the info dialog; false leaves the
 * selected vehicle as it is.
 */
export const openSharingModal = createAction<boolean>('[MAP] open sharing modal');
export const setCheckingDamageReport = createAction<boolean>('[MAP] set checking damage report');
export const scheduleGetVehicle = createAction('[MAP] get vehicle for 30 sec');
