import { createSelector } from '@reduxjs/toolkit';
import type { Branch } from '@/core/records/branch';
import type { DockingStation } from '@/core/records/station';
import type { Vehicle } from '@/core/records/vehicle';
import { selectMapColorsSettings, selectMapSettings } from '@/core/settings/selectors';
import type { AuthRoot } from '@/signin/store/state';
import {
  selectBranches,
  selectCategories,
  selectRental,
  selectRewardsStations,
  selectSelectedVehicle,
  selectVehicles,
} from '../store/selectors';
import type { MapRoot } from '../store/state';
import { groupPins } from './pins';
import { endsRental } from './zones';

/** Slices that not every build of the store has. */
interface OptionalSlices {
  docking?: {
    getDockingStations: { dockingStations: DockingStation[] };
    selectedDockingStation: DockingStation | null;
  };
  business?: { getAllBusinesses: { businesses?: unknown[]; memberships?: unknown[] } };
  bookings?: { availableStations?: { stations: AvailableStation[] } };
}

export interface AvailableStation {
  branch?: Pick<Branch, 'id'>;
  availableCategories?: unknown[];
}

export type ViewRoot = MapRoot & AuthRoot & OptionalSlices;

const noVehicles: Vehicle[] = [];
const noDockingStations: DockingStation[] = [];
const noStations: AvailableStation[] = [];

/** The slice holds an empty record until the first answer. */
export const selectVehicleList = (state: MapRoot) => {
  const vehicles = selectVehicles(state);
  return Array.isArray(vehicles) ? vehicles : noVehicles;
};

export const selectIsRiding = (state: MapRoot) => selectRental(state)?.state === 'ACTIVE';

export const selectRentalVehicle = (state: MapRoot) => selectRental(state)?.vehicle;

export const selectReservedVehicle = (state: MapRoot) =>
  selectRental(state)?.state === 'RESERVATION' ? selectRentalVehicle(state) : undefined;

const selectDockingStations = (state: OptionalSlices) =>
  state.docking?.getDockingStations.dockingStations ?? noDockingStations;

export const selectIsDockingStationSelected = (state: OptionalSlices) =>
  Boolean(state.docking?.selectedDockingStation);

const selectDockedIds = createSelector(
  [selectDockingStations],
  (stations) =>
    new Set(
      stations.flatMap(({ connectedVehicleExternalIds }) => connectedVehicleExternalIds ?? []),
    ),
);

/** Whether the vehicle of the rider, else the selected one, stands in a docking station. */
export const selectIsDocked = (state: ViewRoot) => {
  const vehicle = selectRentalVehicle(state) ?? selectSelectedVehicle(state);
  return (
    Boolean(state.auth.settings.rental.dockingStations) &&
    selectDockedIds(state).has(String(vehicle.id))
  );
};

/** A tenant may leave only the reserved vehicle on the map. */
const selectAreOthersHidden = (state: ViewRoot) =>
  Boolean(
    (state.auth.settings.rental as { hideVehiclesDuringReservation?: boolean })
      .hideVehiclesDuringReservation && selectReservedVehicle(state),
  );

export const selectPinGroups = createSelector(
  [
    selectVehicleList,
    selectCategories,
    selectAreOthersHidden,
    (state: ViewRoot) => selectRentalVehicle(state)?.id,
    (state: ViewRoot) => selectSelectedVehicle(state).id,
    selectDockedIds,
    (state: ViewRoot) => selectRewardsStations(state).active,
  ],
  (vehicles, categories, areOthersHidden, rented, selected, docked, rewardsActive) =>
    areOthersHidden
      ? []
      : groupPins({ vehicles, categories, rewardsActive, apart: [rented, selected], docked }),
);

/** Settings may hold them as texts. */
export const selectPinsFrom = (state: ViewRoot) =>
  Math.trunc(Number(selectMapSettings(state).vehicleMaxZoomLevel));
export const selectDotsFrom = (state: ViewRoot) =>
  Math.trunc(Number(selectMapSettings(state).vehicleMinZoomLevel));

export const selectMapColors = (state: ViewRoot) => selectMapColorsSettings(state.auth.settings);

/** While a vehicle is chosen only the areas matter that it may enter. */
export const selectZoneBranches = createSelector(
  [selectBranches, (state: ViewRoot) => state.map.intersectableBranches],
  (branches, intersectable) => {
    if (!intersectable?.length) return branches;
    const ids = new Set(intersectable.map(({ id }) => id));
    return branches.filter(({ id }) => ids.has(id));
  },
);

export const selectPromotionAreas = createSelector(
  [(state: ViewRoot) => state.map.promotionBranch.polygons],
  (polygons) => polygons.filter(endsRental),
);

/** Stations to book at. Others may hold the type further down their list. */
export const selectStations = createSelector([selectBranches], (branches) =>
  branches.filter(({ types }) => types?.[0] === 'STATION_BASED'),
);

export const selectAvailableStations = (state: OptionalSlices) =>
  state.bookings?.availableStations?.stations ?? noStations;

/** Riders of a business may choose a vehicle before their own profile is complete. */
export const selectRidesForBusiness = (state: ViewRoot) => {
  const { businesses, memberships } = state.business?.getAllBusinesses ?? {};
  return (
    state.auth.settings['user.accounts'].businessAccounts.active &&
    Boolean(businesses?.[0] || memberships?.[0])
  );
};
