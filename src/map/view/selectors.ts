/*
 * Derives what the map draws from the store: groups of vehicle pins, zoom limits, colours, zones
 * and promotion areas. Selectors that build new arrays or sets go through createSelector, so their
 * results keep their identity until an input changes and the map's components aren't rendered
 * again for nothing. The set of docked vehicles is shared by the pin groups and the check for a
 * vehicle's own pin.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { Branch } from '@/core/records/branch';
import type { Vehicle } from '@/core/records/vehicle';
import { selectMapColorsSettings, selectMapSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectBusinessCode } from '@/profile/business/store/selectors';
import { selectDockingStations, selectSelectedDockingStation } from '@/stations/store/selectors';
import {
  selectBranches,
  selectCategories,
  selectRentalVehicle,
  selectReservations,
  selectRewardsStations,
  selectSelectedVehicle,
  selectVehicleList,
} from '../store/selectors';
import { hasPosition } from './features';
import { groupPins } from './pins';
import { endsRental } from './zones';

/**
 * Both fields may be absent, so readers have to check them before they count an entry as a match.
 */
export interface AvailableStation {
  branch?: Pick<Branch, 'id'>;
  availableCategories?: unknown[];
}

export const selectIsDockingStationSelected = (state: RootState) =>
  Boolean(selectSelectedDockingStation(state));

/**
 * Stations without a list of vehicles add nothing. The set is looked up with vehicle ids turned
 * into text, because the stations name their vehicles by external ids.
 */
const selectDockedIds = createSelector(
  [selectDockingStations],
  (stations) =>
    new Set(
      stations.flatMap(({ connectedVehicleExternalIds }) => connectedVehicleExternalIds ?? []),
    ),
);

/** A selected vehicle has a pin of its own, unless it stands in a dock. */
export const selectHasOwnPin = (state: RootState, vehicle: Partial<Vehicle>) =>
  hasPosition(vehicle) &&
  !(state.auth.settings.rental.dockingStations && selectDockedIds(state).has(String(vehicle.id)));

/** A tenant may hide all other vehicles during a reservation. */
const selectAreOthersHidden = (state: RootState) =>
  Boolean(
    state.auth.settings.rental.hideVehiclesDuringReservation && selectReservations(state).length,
  );

/**
 * The rented and the selected vehicle enter as ids, not as records, so a change to their other
 * fields alone doesn't group all pins again. Either id may be undefined, which is passed on in
 * `apart` as it is. Hiding the others empties the groups entirely.
 */
export const selectPinGroups = createSelector(
  [
    selectVehicleList,
    selectCategories,
    selectAreOthersHidden,
    (state: RootState) => selectRentalVehicle(state)?.id,
    (state: RootState) => selectSelectedVehicle(state).id,
    selectDockedIds,
    (state: RootState) => selectRewardsStations(state).active,
  ],
  (vehicles, categories, areOthersHidden, rented, selected, docked, rewardsActive) =>
    areOthersHidden
      ? []
      : groupPins({ vehicles, categories, rewardsActive, apart: [rented, selected], docked }),
);

/**
 * Whole zoom levels only: a setting of 14.7 counts as 14.
 */
export const selectPinsFrom = (state: RootState) =>
  Math.trunc(selectMapSettings(state).vehicleMaxZoomLevel);
export const selectDotsFrom = (state: RootState) =>
  Math.trunc(selectMapSettings(state).vehicleMinZoomLevel);

export const selectMapColors = (state: RootState) => selectMapColorsSettings(state.auth.settings);

/** With a selected vehicle, only the areas that it may enter. */
export const selectZoneBranches = createSelector(
  [selectBranches, (state: RootState) => state.map.intersectableBranches],
  (branches, intersectable) => {
    // An empty list means no restriction, the same as a missing one; otherwise all zones would
    // vanish.
    if (!intersectable?.length) return branches;
    const ids = new Set(intersectable.map(({ id }) => id));
    // The records and their order come from the full list of branches; the other list only
    // supplies ids.
    return branches.filter(({ id }) => ids.has(id));
  },
);

/**
 * Keeps only the promotions that apply to the end of a rental; the others get no area on the map.
 */
export const selectPromotionAreas = createSelector(
  [(state: RootState) => state.map.promotionBranch.polygons],
  (polygons) => polygons.filter(endsRental),
);

export const selectAvailableStations = (state: RootState) =>
  state.bookings.availableStations.stations;

/** Riders of a business may choose a vehicle before their own profile is complete. */
export const selectRidesForBusiness = (state: RootState) =>
  state.auth.settings['user.accounts'].businessAccounts.active &&
  Boolean(selectBusinessCode(state));
