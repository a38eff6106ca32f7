import type { DockingStation } from '@/core/records/station';
import type { Vehicle } from '@/core/records/vehicle';

/** By category id: one vehicle's prices count for all of its category. */
export type StationCategoryData = Partial<Record<number, Pick<Vehicle, 'pricing' | 'currency'>>>;

export const initialState = () => ({
  getDockingStations: {
    dockingStations: [] as DockingStation[],
    errors: {} as unknown,
    inProgress: false,
  },
  /** The station with the open sheet. */
  selectedDockingStation: null as DockingStation | null,
  selectedStationCategoriesData: {
    errors: {} as unknown,
    inProgress: false,
    categoriesData: {} as StationCategoryData,
  },
});

type DockingState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    docking: DockingState;
  }
}
