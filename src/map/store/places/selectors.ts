import { createSelector, lruMemoize } from '@reduxjs/toolkit';
import { KILOMETERS_UNIT } from '@/core/constants';
import type { Coordinates } from '@/core/records/geometry';
import { selectMapColorsSettings, selectMapSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import type { MapStart } from '@/platform/map/types';

/** Whether docking stations are shown and loaded. */
export const selectDisplayDockingStations = (state: RootState) =>
  state.auth.settings.rental.dockingStations;

export const selectSelectedVehicleBranchId = (state: RootState) =>
  state.map.selectedVehicleBranchId;

/** "latitude;longitude", empty until a position is known. */
export const selectUserPosition = (state: RootState) => state.map.setPosition.position;
export const selectUserCoordinates = createSelector(
  selectUserPosition,
  (position): Coordinates | undefined => {
    const [latitude, longitude] = position.split(';').map(Number);
    return latitude && longitude ? [longitude, latitude] : undefined;
  },
  // The default remembers every position.
  { memoize: lruMemoize },
);

/** Too far for a walking route. */
export function selectIsTooFarToWalk(state: RootState, from: Coordinates, to: Coordinates) {
  const limit = selectMapSettings(state).maxWalkingDistanceToShow;
  return Boolean(limit) && distance(from[1], from[0], to[1], to[0], KILOMETERS_UNIT) > limit;
}

export const selectMapCenterCoordinates = (state: RootState) => state.map.regionInfo;
export const selectBranches = (state: RootState) => state.map.branch;

/** Where the map opens before the rider's place is known. */
export function selectFirstCenter(state: RootState): MapStart['center'] {
  const rider = selectUserCoordinates(state);
  if (rider) return rider;
  const { initialLongitude, initialLatitude } = selectMapSettings(state);
  return [initialLongitude, initialLatitude];
}

export const selectStyleAddress = ({ auth }: RootState) =>
  `mapbox://styles/${selectMapColorsSettings(auth.settings).mapStyle}`;

const STANDARD_ZOOM = 16;

export const selectFirstZoom = (state: RootState) =>
  Math.trunc(selectMapSettings(state).mapDefaultZoomLvl) || STANDARD_ZOOM;

/** Stations for bookings have this type first. Other branches may have it further down their list. */
export const selectStations = createSelector([selectBranches], (branches) =>
  branches.filter(({ types }) => types?.[0] === 'STATION_BASED'),
);
