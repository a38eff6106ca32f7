/*
 * Declares the actions by which docking stations and the category data of a station are asked for,
 * delivered and selected. A remote request comes as three actions, for the start, the result and
 * the failure, and their types share a prefix.
 */
import { createAction } from '@reduxjs/toolkit';
import type { DockingStation } from '@/core/records/station';
import { createRemoteActions } from '@/core/store/actions';
import type { StationCategoryData } from './state';

/* Docking stations. Pick-ups and charging stations have their actions in the map's store. */

export const scheduleDockingStation = createAction('[DOCKING_STATIONS] schedule docking stations');
/**
 * The request carries nothing, the success the whole list of stations.
 */
export const [getDockingStations, getDockingStationsSuccess, getDockingStationsFail] =
  createRemoteActions<void, DockingStation[]>('[DOCKING_STATIONS] get all docking stations');

/** Loads the home station of this vehicle. */
export const getDockingStationVehicleStatus = createAction<number | undefined>(
  '[DOCKING_STATIONS] get docking station vehicle status',
);
export const getDockingStationVehicleStatusFail = createAction<unknown>(
  '[DOCKING_STATIONS] get docking station vehicle status fail',
);

/**
 * The request names both the category and the vehicle.
 */
export const [getStationCategoryData, getStationCategoryDataSuccess, getStationCategoryDataFail] =
  createRemoteActions<{ vehicleCategoryId: number; vehicleId: number }, StationCategoryData>(
    '[GET_STATION_CATEGORY_DATA] get category data',
  );
/**
 * Has a type of its own and no payload, apart from success and failure.
 */
export const getStationCategoryDataDone = createAction(
  '[GET_STATION_CATEGORY_DATA] get category data done',
);

/**
 * Takes null for no selected station.
 */
export const setSelectedDockingStation = createAction<DockingStation | null>(
  '[DOCKING_STATIONS] set selected docking station',
);
