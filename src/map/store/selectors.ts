import { createSelector } from '@reduxjs/toolkit';
import { DISCOUNTED, REWARDED } from '@/core/constants';
import { selectMapColorsSettings, selectMapSettings } from '@/core/settings/selectors';
import type { SettingsRoot } from '@/core/store/state';
import type { MapStart } from '@/platform/map/types';
import type { MapRoot } from './state';

export const selectAppMode = (state: MapRoot) => state.map.appMode;
export const selectChooseEndStationOpened = (state: MapRoot) =>
  state.map.chooseEndStationOperation.opened;
/** Docking stations are shown and loaded. */
export const selectDisplayDockingStations = (state: SettingsRoot) =>
  state.auth.settings.rental.dockingStations;

export const selectRental = (state: MapRoot) => state.map.rental;
export const selectActiveRental = (state: MapRoot) => state.map.getActiveRental.rental;
export const selectAllRentals = (state: MapRoot) => state.map.allRentals;
export const selectSelectedVehicle = (state: MapRoot) => state.map.selectedSharingVehicle;
export const selectSelectedVehicleBranchId = (state: MapRoot) => state.map.selectedVehicleBranchId;
export const selectFilteredVehicleCategories = (state: MapRoot) =>
  state.map.filterVehicleCategories;
export const selectLastLoadedCircleArea = (state: MapRoot) => state.map.lastLoadedCircleArea;
export const selectActiveBooking = (state: MapRoot) => state.map.activeBooking;
export const selectActiveRadar = (state: MapRoot) => state.map.getActiveRadar.radar;
export const selectRentalPriceTimeSlots = (state: MapRoot) => state.map.rentalPriceTimeSlots;
export const selectBookingFilters = (state: MapRoot) => state.map.bookingFilters;
export const selectBookingData = (state: MapRoot) => state.map.bookingData;
export const selectTavikDeeplinkData = (state: MapRoot) => state.map.tavikDeeplinkData;
export const selectRewardsStations = (state: SettingsRoot) => state.auth.settings.rewardStations;

/** "latitude;longitude", empty until a position is known. */
export const selectUserPosition = (state: MapRoot) => state.map.setPosition.position;
export const selectMapCenterCoordinates = (state: MapRoot) => state.map.regionInfo;
export const selectBranches = (state: MapRoot) => state.map.branch;
export const selectVehicles = (state: MapRoot) => state.map.getAllVehicles.vehicles;
export const selectCategories = (state: MapRoot) => state.map.vehiclesCategories.categories;

export const selectCurrentRequirementsCategoryId = (state: MapRoot) =>
  state.map.rentalRequirements.requirements[0]?.categoryId ?? null;

/** Whether the selected vehicle's sheet names a discount or a reward. */
export const selectIsVehicleDiscounted = createSelector(
  [selectSelectedVehicle, selectRewardsStations],
  ({ benefits = [], pricing }, rewards) => {
    if (benefits.includes(DISCOUNTED) && pricing?.discount?.discountPercentage) return true;
    return benefits.includes(REWARDED) && rewards.active;
  },
);

const STANDARD_ZOOM = 16;

/** Where the map opens before the screen knows better: never at sea. */
export function selectFirstCenter(state: MapRoot & SettingsRoot): MapStart['center'] {
  const [latitude, longitude] = selectUserPosition(state).split(';').map(Number);
  if (latitude && longitude) return [longitude, latitude];
  const { initialLongitude, initialLatitude } = selectMapSettings(state);
  return [Number(initialLongitude), Number(initialLatitude)];
}

export const selectStyleAddress = ({ auth }: SettingsRoot) =>
  `mapbox://styles/${selectMapColorsSettings(auth.settings).mapStyle}`;

/** Settings may hold it as a text. */
export const selectFirstZoom = (state: SettingsRoot) =>
  Math.trunc(Number(selectMapSettings(state).mapDefaultZoomLvl)) || STANDARD_ZOOM;
