import { createSelector, type Dispatch } from '@reduxjs/toolkit';
import type { Vehicle } from '@/core/records/vehicle';
import { getRentalRequirements, openSharingModal, selectSharingVehicle } from '@/map/store/actions';
import { selectVehicleList } from '@/map/store/selectors';
import { selectSelectedDockingStation } from '../store/selectors';

/** Those of the map's list that stand in the selected station, in the list's order. */
export const selectDockedVehicles = createSelector(
  [selectVehicleList, selectSelectedDockingStation],
  (vehicles, station) => {
    const ids = new Set(station?.connectedVehicleExternalIds);
    return vehicles.filter(({ id }) => ids.has(String(id)));
  },
);

const chargeOf = (vehicle: Vehicle) => vehicle.stateOfCharge ?? 0;

/** Of equally charged ones the last. */
export const findMostCharged = (vehicles: readonly Vehicle[]) =>
  vehicles.reduce<Vehicle | undefined>(
    (best, vehicle) => (best && chargeOf(best) > chargeOf(vehicle) ? best : vehicle),
    undefined,
  );

/** Equally charged ones keep their order. */
export const mostChargedFirst = (vehicles: readonly Vehicle[]) =>
  [...vehicles].sort((one, other) => chargeOf(other) - chargeOf(one));

/** The station's sheet makes way for the vehicle's. */
export function chooseVehicle(dispatch: Dispatch, vehicle: Vehicle) {
  dispatch(getRentalRequirements(vehicle.branchId, vehicle.categoryId));
  dispatch(selectSharingVehicle(vehicle));
  dispatch(openSharingModal(true));
}
