import {
  VEHICLE_CODE,
  VEHICLE_NAME,
  VEHICLE_NAME_AND_LICENSE_PLATE,
  VEHICLE_TYPE,
} from '../constants';
import type { Vehicle, VehicleCategory } from '../records/vehicle';

function labelByMode(
  mode: string,
  vehicle?: Partial<Vehicle>,
  category?: Partial<VehicleCategory>,
): string | undefined {
  switch (mode) {
    case VEHICLE_CODE:
      return vehicle?.code;
    case VEHICLE_NAME:
      return vehicle?.name;
    case VEHICLE_TYPE:
      return category?.name;
    case VEHICLE_NAME_AND_LICENSE_PLATE:
      return vehicle?.name && vehicle.licensePlate && `${vehicle.name}, ${vehicle.licensePlate}`;
  }
}

/** How riders tell the vehicle from others, by the tenant's mode; its licence plate where that is missing. */
export const getVehicleIndicator = (
  mode: string,
  vehicle?: Partial<Vehicle>,
  category?: Partial<VehicleCategory>,
): string | undefined => labelByMode(mode, vehicle, category) || vehicle?.licensePlate;
