import type { RootState } from '@/core/store/state';

export const selectDockingStations = ({ docking }: RootState) =>
  docking.getDockingStations.dockingStations;
export const selectSelectedDockingStation = ({ docking }: RootState) =>
  docking.selectedDockingStation;
export const selectStationCategoriesData = ({ docking }: RootState) =>
  docking.selectedStationCategoriesData.categoriesData;

export const selectChargingStations = ({ map }: RootState) => map.OCPIStations.pointsData;
export const selectSelectedChargingStation = ({ map }: RootState) => map.OCPIStations.selectedPoint;
