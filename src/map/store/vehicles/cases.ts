import type { VehicleCategory } from '@/core/records/vehicle';
import { begin, fail, idleWith, keepEqual } from '@/core/store/operation';
import * as actions from '../actions';
import type { MapCases } from '../state';

/**
 * Gives a child category its parent's properties, where it has none of its own. The backend may send the name in either
 * of two fields, and screens read both.
 */
function inheritProperties(categories: VehicleCategory[], known = categories): VehicleCategory[] {
  return categories.map((category) => {
    const parent = known.find(({ id }) => id === category.parentId);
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
      // Each poll sends the same area: an equal one must not change the slice.
      state.lastLoadedCircleArea = keepEqual(state.lastLoadedCircleArea, payload);
    })
    .addCase(actions.filterVehicleCategories, (state, { payload }) => {
      state.filterVehicleCategories = payload.vehicleCategories;
    })
    .addCase(actions.availableFilterCategories, (state, { payload }) => {
      // A branch may offer a category without its parent.
      const known = [...payload.vehicleCategories, ...state.vehiclesCategories.categories];
      state.availableFilterCategories = inheritProperties(payload.vehicleCategories, known);
      // In another city the old choice might hide every vehicle, with nothing to untick.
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
      // The vehicle's sheet replaces other sheets and the legend.
      state.pointsOfInterest.selectedPoint = null;
      state.OCPIStations.selectedPoint = null;
      state.infoDialog.isVisible = false;
    })
    .addCase(actions.setCheckingDamageReport, (state, { payload }) => {
      state.checkingDamageReport = payload;
    });
}
