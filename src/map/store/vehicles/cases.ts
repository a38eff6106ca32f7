import type { VehicleCategory } from '@/core/records/vehicle';
import { begin, fail, idleWith, keepEqual } from '@/core/store/operation';
import * as actions from '../actions';
import type { MapCases } from '../state';

/**
 * A child shows and behaves like its parent except where it says otherwise. A name may stand in one of two places, and
 * screens read either.
 */
function inheritProperties(categories: VehicleCategory[]): VehicleCategory[] {
  return categories.map((category) => {
    const parent = categories.find(({ id }) => id === category.parentId);
    const own = category.appProperties;
    const name = own?.name || category.name || parent?.appProperties?.name || parent?.name;
    return {
      ...category,
      name: category.name || name || '',
      appProperties: { ...parent?.appProperties, ...own, name },
    };
  });
}

export function foldVehicles(cases: MapCases) {
  cases
    .addCase(actions.getAllVehicles, begin('getAllVehicles'))
    .addCase(actions.getAllVehiclesFail, fail('getAllVehicles'))
    .addCase(actions.getVehiclesCategories, begin('vehiclesCategories'))
    .addCase(actions.getVehiclesCategoriesFail, fail('vehiclesCategories'));
  cases
    .addCase(actions.getAllVehiclesSuccess, (state, { payload }) => {
      state.getAllVehicles = idleWith({ vehicles: payload });
    })
    .addCase(actions.getVehiclesCategoriesSuccess, (state, { payload }) => {
      const { categories } = state.vehiclesCategories;
      state.vehiclesCategories = idleWith({
        categories: keepEqual(categories, inheritProperties(payload)),
      });
    })
    .addCase(actions.setLastLoadedCircleArea, (state, { payload }) => {
      // The same with every poll: all that looks at the state would look again.
      state.lastLoadedCircleArea = keepEqual(state.lastLoadedCircleArea, payload);
    })
    .addCase(actions.filterVehicleCategories, (state, { payload }) => {
      state.filterVehicleCategories = payload.vehicleCategories;
    })
    .addCase(actions.availableFilterCategories, (state, { payload }) => {
      state.availableFilterCategories = payload.vehicleCategories;
      // In another city the choice of the last one would hide everything, with nothing to untick.
      const offered = new Set(payload.vehicleCategories.map(({ id }) => id));
      const kept = state.filterVehicleCategories?.filter((id) => offered.has(id)) ?? [];
      state.filterVehicleCategories = kept.length > 0 ? kept : null;
    })
    .addCase(actions.selectSharingVehicleSuccess, (state, { payload }) => {
      state.selectedSharingVehicle = payload;
    })
    .addCase(actions.openSharingModal, (state, { payload }) => {
      state.isOpenSharingModal = payload;
      if (!payload) return;
      // The vehicle takes the place of what the rider has been reading.
      state.pointsOfInterest.selectedPoint = null;
      state.OCPIStations.selectedPoint = null;
      state.infoDialog.isVisible = false;
    })
    .addCase(actions.setCheckingDamageReport, (state, { payload }) => {
      state.checkingDamageReport = payload;
    });
}
