import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { idleWith } from '@/core/store/operation';
import type { Circle } from '../places/state';

export const vehiclesState = () => ({
  filterVehicleCategories: null as number[] | null,
  availableFilterCategories: null as VehicleCategory[] | null,
  /** Child categories already have their parent's properties. */
  vehiclesCategories: idleWith({ categories: [] as VehicleCategory[] }),
  /** An empty record until the first answer. */
  getAllVehicles: idleWith({ vehicles: {} as Vehicle[] | Record<string, never> }),
  selectedSharingVehicle: {} as Partial<Vehicle>,
  isOpenSharingModal: false,
  checkingDamageReport: false,
  /** The area of the last search for vehicles. */
  lastLoadedCircleArea: { latitude: 0, longitude: 0, rad: 0 } as Circle,
});
