import { createSelector } from '@reduxjs/toolkit';
import { DISCOUNTED, REWARDED } from '@/core/constants';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import { selectAllRentals, selectRewardsStations } from '../rentals/selectors';

export const selectSelectedVehicle = (state: RootState) => state.map.selectedSharingVehicle;
export const selectIsVehicleSheetOpen = (state: RootState) =>
  state.map.isOpenSharingModal && !isEmpty(selectSelectedVehicle(state));

export const selectFilteredVehicleCategories = (state: RootState) =>
  state.map.filterVehicleCategories;

/** The chosen vehicle types, in lower case; when empty, the map shows all. */
export const selectFilteredTypes = createSelector(
  [selectFilteredVehicleCategories, (state: RootState) => state.map.availableFilterCategories],
  (ids, categories) => {
    const chosen = categories?.filter(({ id }) => ids?.includes(id)) ?? [];
    return [
      ...new Set(chosen.flatMap(({ appProperties }) => appProperties?.type?.toLowerCase() || [])),
    ];
  },
);

export const selectLastLoadedCircleArea = (state: RootState) => state.map.lastLoadedCircleArea;
export const selectVehicles = (state: RootState) => state.map.getAllVehicles.vehicles;
export const selectCategories = (state: RootState) => state.map.vehiclesCategories.categories;
export const selectCategory = (state: RootState, categoryId: number | undefined) =>
  selectCategories(state).find(({ id }) => id === categoryId);

/** Whether the selected vehicle's sheet shows a discount or a reward. */
export const selectIsVehicleDiscounted = createSelector(
  [selectSelectedVehicle, selectRewardsStations],
  ({ benefits = [], pricing }, rewards) => {
    if (benefits.includes(DISCOUNTED) && pricing?.discount?.discountPercentage) return true;
    return benefits.includes(REWARDED) && rewards.active;
  },
);

const noVehicles: Vehicle[] = [];

/** Until the first answer the slice holds an empty record. */
export const selectVehicleList = (state: RootState) => {
  const vehicles = selectVehicles(state);
  return Array.isArray(vehicles) ? vehicles : noVehicles;
};

/** The id of a vehicle chosen on the map, or the code of one scanned or typed. A link's id is text. */
interface VehicleName {
  vehicleId?: number | string;
  vehicleCode?: string;
}

export const isNamedBy =
  ({ vehicleId, vehicleCode }: VehicleName) =>
  ({ id, code }: Partial<Vehicle>) =>
    vehicleCode ? code === vehicleCode : id === Number.parseInt(`${vehicleId}`, 10);

/** Also finds reserved vehicles, and those that the filter hides. */
export const selectKnownVehicle = (state: RootState, name: VehicleName) =>
  [
    ...selectVehicleList(state),
    selectSelectedVehicle(state),
    ...selectAllRentals(state).flatMap(({ vehicle }) => vehicle ?? []),
  ].find(isNamedBy(name));
