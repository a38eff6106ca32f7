import { createSelector, type Dispatch } from '@reduxjs/toolkit';
import type { Vehicle } from '@/core/records/vehicle';
import { getRentalRequirements, openSharingModal, selectSharingVehicle } from '@/map/store/actions';
import { selectVehicleList } from '@/map/store/selectors';
import { selectSelectedDockingStation } from '../store/selectors';

/** The vehicles in the selected station, in the order of the map's list. */
export const selectDockedVehicles = createSelector(
  [selectVehicleList, selectSelectedDockingStation],
  (vehicles, station) => {
    const ids = new Set(station?.connectedVehicleExternalIds);
    return vehicles.filter(({ id }) => ids.has(String(id)));
  },
);

const chargeOf = (vehicle: Vehicle) => vehicle.stateOfCharge ?? 0;

/** Of several with the same charge, the last. */
export const findMostCharged = (vehicles: readonly Vehicle[]) =>
  vehicles.reduce<Vehicle | undefined>(
    (best, vehicle) => (best && chargeOf(best) > chargeOf(vehicle) ? best : vehicle),
    undefined,
  );

/** Vehicles with the same charge keep their order. */
export const mostChargedFirst = (vehicles: readonly Vehicle[]) =>
  [...vehicles].sort((one, other) => chargeOf(other) - chargeOf(one));

/** Closes the station's sheet and opens the vehicle's. */
export function chooseVehicle(dispatch: Dispatch, vehicle: Vehicle) {
  dispatch(getRentalRequirements(vehicle.branchId, vehicle.categoryId));
  dispatch(selectSharingVehicle(vehicle));
  dispatch(openSharingModal(true));
}
