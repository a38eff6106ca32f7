import { createSelector } from '@reduxjs/toolkit';
import {
  DISCOUNTED,
  FREE_FLOATING,
  KILOMETERS_UNIT,
  REWARDED,
  STATION,
  STATION_BASED,
} from '@/core/constants';
import type { Coordinates, Point } from '@/core/records/geometry';
import type { RentalRequirement } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import {
  selectBooking,
  selectMapColorsSettings,
  selectMapSettings,
  selectRentalSettings,
} from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import { getIsTavikUser } from '@/core/utils/tavik';
import { isEmpty } from '@/core/utils/values';
import type { MapStart } from '@/platform/map/types';
import { selectCustomer } from '@/signin/store/selectors';
import { isActive, isHeld, isReserved } from './heldRental';
import type { Offered } from './state';

/** What the rider looks for. */
export const selectChosenMode = (state: RootState) => state.map.appMode;
/** What the map is: while the rider holds a vehicle, that vehicle decides. */
export function selectAppMode(state: RootState): string {
  const rental = selectRental(state);
  if (!rental) return selectChosenMode(state);
  return rental.bookingId ? STATION_BASED : FREE_FLOATING;
}
/** In a mode that the tenant doesn't have, no button would lead back. */
export function selectHasMode(state: RootState, mode: string): boolean {
  const { booking, freeFloating } = selectBooking(state);
  return mode === STATION_BASED ? booking : mode === FREE_FLOATING && freeFloating;
}
export const selectChooseEndStationOpened = (state: RootState) =>
  state.map.chooseEndStationOperation.opened;
/** Docking stations are shown and loaded. */
export const selectDisplayDockingStations = (state: RootState) =>
  state.auth.settings.rental.dockingStations;

/** The ride or reservation that the sheets show. Its place in the state may hold a booking. */
export const selectRental = ({ map: { rental } }: RootState) =>
  isHeld(rental) ? rental : undefined;
export const selectAllRentals = (state: RootState) => state.map.allRentals;
export const selectSelectedVehicle = (state: RootState) => state.map.selectedSharingVehicle;
export const selectIsVehicleSheetOpen = (state: RootState) =>
  state.map.isOpenSharingModal && !isEmpty(selectSelectedVehicle(state));
/** What the rider is about here, each in its place: a vehicle, place or dock that they look at, or a booking. */
export const begunIn = ({ map, docking }: RootState) => [
  map.selectedSharingVehicle.id,
  map.pointsOfInterest.selectedPoint?.id,
  map.OCPIStations.selectedPoint?.id,
  docking.selectedDockingStation?.id,
  map.openBookingDialog,
  map.chooseEndStationOperation.opened,
];
/** The rider has begun nothing here: whatever comes late or by itself may open, if the map is in front. */
export const selectIsMapIdle = (state: RootState) =>
  !selectRental(state) &&
  !selectIsVehicleComing(state) &&
  !state.map.pickUp.inProgress &&
  !begunIn(state).some(Boolean);
/** A rider who holds a vehicle has no other one to scan. */
function isMapTabBarVisible(state: RootState): boolean {
  const rental = selectRental(state);
  const isAtStation = (rental?.type as string | undefined) === STATION;
  return (
    (!rental || isAtStation) && state.map.mapTabVisible && selectAppMode(state) === FREE_FLOATING
  );
}
/** The partner's riders may always scan. */
export const selectShowsScanButton = (state: RootState) =>
  selectRentalSettings(state).qr &&
  (isMapTabBarVisible(state) || getIsTavikUser(selectCustomer(state)));
export const selectSelectedVehicleBranchId = (state: RootState) =>
  state.map.selectedVehicleBranchId;
export const selectFilteredVehicleCategories = (state: RootState) =>
  state.map.filterVehicleCategories;
/** The kinds of vehicle that the rider has asked for, in lower case; without any the map shows all. */
export const selectFilteredTypes = createSelector(
  [selectFilteredVehicleCategories, (state: RootState) => state.map.availableFilterCategories],
  (ids, categories) => {
    const chosen = categories?.filter(({ id }) => ids?.includes(id)) ?? [];
    return [
      ...new Set(chosen.flatMap(({ appProperties }) => appProperties?.type?.toLowerCase() || [])),
    ];
  },
);
export const selectLastLoadedCircleArea = (state: RootState) => state.map.lastLoadedCircleArea;
export const selectActiveBooking = (state: RootState) => state.map.activeBooking;
export const selectActiveRadar = (state: RootState) => state.map.getActiveRadar.radar;
export const selectRentalPriceTimeSlots = (state: RootState) => state.map.rentalPriceTimeSlots;
export const selectBookingFilters = (state: RootState) => state.map.bookingFilters;
export const selectBookingData = (state: RootState) => state.map.bookingData;
/** A vehicle is being reserved or unlocked. */
export const selectIsVehicleComing = (state: RootState) =>
  selectIsCreating(state) || (selectIsOperating(state) && !selectRide(state));
/** A new booking or an edit has been sent. */
export const selectIsSavingBooking = ({ map }: RootState) =>
  map.bookingVehicle.inProgress || map.editBooking.inProgress;
export const selectTavikDeeplinkData = (state: RootState) => state.map.tavikDeeplinkData;
export const selectRewardsStations = (state: RootState) => state.auth.settings.rewardStations;

/** "latitude;longitude", empty until a position is known. */
export const selectUserPosition = (state: RootState) => state.map.setPosition.position;
export const selectUserCoordinates = createSelector(
  selectUserPosition,
  (position): Coordinates | undefined => {
    const [latitude, longitude] = position.split(';').map(Number);
    return latitude && longitude ? [longitude, latitude] : undefined;
  },
);
/** No route is asked for between such places. */
export function selectIsTooFarToWalk(state: RootState, from: Coordinates, to: Coordinates) {
  const limit = selectMapSettings(state).maxWalkingDistanceToShow;
  return Boolean(limit) && distance(from[1], from[0], to[1], to[0], KILOMETERS_UNIT) > limit;
}
export const selectMapCenterCoordinates = (state: RootState) => state.map.regionInfo;
export const selectBranches = (state: RootState) => state.map.branch;
export const selectVehicles = (state: RootState) => state.map.getAllVehicles.vehicles;
export const selectCategories = (state: RootState) => state.map.vehiclesCategories.categories;
export const selectCategory = (state: RootState, categoryId: number | undefined) =>
  selectCategories(state).find(({ id }) => id === categoryId);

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
export function selectFirstCenter(state: RootState): MapStart['center'] {
  const rider = selectUserCoordinates(state);
  if (rider) return rider;
  const { initialLongitude, initialLatitude } = selectMapSettings(state);
  return [initialLongitude, initialLatitude];
}

export const selectStyleAddress = ({ auth }: RootState) =>
  `mapbox://styles/${selectMapColorsSettings(auth.settings).mapStyle}`;

export const selectFirstZoom = (state: RootState) =>
  Math.trunc(selectMapSettings(state).mapDefaultZoomLvl) || STANDARD_ZOOM;

/** A dock's or a charger's sheet may lie on that of a pick-up: the highest counts. */
export const selectStationSheetHeight = ({ map }: RootState) =>
  Math.max(0, ...Object.values(map.stationSheets));

/** Each of them, also beside a ride. */
export const selectReservations = createSelector([selectAllRentals], (rentals) =>
  rentals.filter(isReserved),
);
export const selectReservationOf = (state: RootState, vehicleId?: number) =>
  selectReservations(state).find(({ vehicle }) => vehicle?.id === vehicleId);

const selectRideIds = createSelector([selectAllRentals], (rentals) =>
  rentals.filter(isActive).map(({ id }) => id),
);
/** Of the ride that has begun last. */
export const selectNewestRideId = (state: RootState) => Math.max(0, ...selectRideIds(state));

export const selectRide = (state: RootState) => {
  const rental = selectRental(state);
  return isActive(rental) ? rental : undefined;
};

/** One of the rider's rentals; the held one may be newer than the list. */
export const selectRentalById = (state: RootState, rentalId: number) => {
  const held = selectRental(state);
  return held?.id === rentalId ? held : selectAllRentals(state).find(({ id }) => id === rentalId);
};

/** In kilometres. A vehicle that stands still wavers by less. */
const SAME_PLACE = 0.05;

/** Whether the ride's vehicle has left the place where it stood. */
export const selectHasMoved = (state: RootState, rentalId: number, from?: Point) => {
  const [lng, lat] = from?.coordinates ?? [];
  const [newLng, newLat] = selectRentalById(state, rentalId)?.vehicle?.position?.coordinates ?? [];
  if (!lng || !lat || !newLng || !newLat) return false;
  return distance(lat, lng, newLat, newLng, KILOMETERS_UNIT) > SAME_PLACE;
};

/** It may stand behind a ride. */
export const selectReservationById = (state: RootState, rentalId: number) => {
  const rental = selectRentalById(state, rentalId);
  return isReserved(rental) ? rental : undefined;
};

export const selectIsCreating = (state: RootState) => state.map.createReservation.inProgress;
export const selectIsCancelling = (state: RootState) => state.map.cancelReservation.inProgress;
export const selectIsExtending = (state: RootState) => state.map.reservationExtension.inProgress;
/** Also while the backend checks whether the ride may end. */
export const selectIsOperating = (state: RootState) => state.map.rentalOperation.inProgress;

const noRequirements: RentalRequirement[] = [];

/** What the rider still lacks for it; by category alone only for a vehicle without a branch. */
export const selectRequirementsOf = (state: RootState, { branchId, categoryId }: Offered) =>
  state.map.rentalRequirements.requirements.find(
    (entry) => entry.categoryId === categoryId && (!branchId || entry.branchId === branchId),
  )?.requirementsArray ?? noRequirements;

/** Consent can be given on the spot. Else only a refusal asks for it, and what lacks something isn't even sent. */
export const needsTerms = (requirements: readonly RentalRequirement[]) =>
  requirements.some(({ rentalRequirement }) => rentalRequirement.startsWith('TERMS_ACCEPTED'));

/** The slots of this branch; by category alone only for a vehicle without one. */
export const selectPriceSlots = (state: RootState, branchId?: number, categoryId?: number) =>
  state.map.rentalPriceTimeSlots.priceSlots.find(
    (slots) => slots.vehicleCategoryId === categoryId && (!branchId || slots.branchId === branchId),
  );

const noVehicles: Vehicle[] = [];

/** The slice holds an empty record until the first answer. */
export const selectVehicleList = (state: RootState) => {
  const vehicles = selectVehicles(state);
  return Array.isArray(vehicles) ? vehicles : noVehicles;
};

/** What names a vehicle: the id of one chosen on the map, the code of one scanned or typed. A link's id is text. */
interface VehicleName {
  vehicleId?: number | string;
  vehicleCode?: string;
}

export const isNamedBy =
  ({ vehicleId, vehicleCode }: VehicleName) =>
  ({ id, code }: Partial<Vehicle>) =>
    vehicleCode ? code === vehicleCode : id === Number.parseInt(`${vehicleId}`, 10);

/** Also one that the map's list lacks: it is reserved, or hidden by the filter. */
export const selectKnownVehicle = (state: RootState, name: VehicleName) =>
  [
    ...selectVehicleList(state),
    selectSelectedVehicle(state),
    ...selectAllRentals(state).flatMap(({ vehicle }) => vehicle ?? []),
  ].find(isNamedBy(name));

export const selectIsRiding = (state: RootState) => isActive(selectRental(state));

export const selectRentalVehicle = (state: RootState) => selectRental(state)?.vehicle;

/** Each waits for its rider, also beside a ride. */
export const selectReservedVehicles = createSelector([selectReservations], (reservations) =>
  reservations.flatMap(({ vehicle }) => vehicle ?? []),
);

/** Stations to book at. Others may hold the type further down their list. */
export const selectStations = createSelector([selectBranches], (branches) =>
  branches.filter(({ types }) => types?.[0] === 'STATION_BASED'),
);
