import { createSelector } from '@reduxjs/toolkit';
import { KILOMETERS_UNIT } from '@/core/constants';
import type { Point } from '@/core/records/geometry';
import type { RentalRequirement } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import { isActive, isHeld, isReserved } from './heldRental';
import type { Offered } from './state';

/** The ride or reservation that the sheets show. The slice may hold a booking there. */
export const selectRental = ({ map: { rental } }: RootState) =>
  isHeld(rental) ? rental : undefined;

export const selectAllRentals = (state: RootState) => state.map.allRentals;
export const selectRentalPriceTimeSlots = (state: RootState) => state.map.rentalPriceTimeSlots;

/** A vehicle is being reserved or unlocked. */
export const selectIsVehicleComing = (state: RootState) =>
  selectIsCreating(state) || (selectIsOperating(state) && !selectRide(state));

export const selectRewardsStations = (state: RootState) => state.auth.settings.rewardStations;

/** All reservations, also those beside a ride. */
export const selectReservations = createSelector([selectAllRentals], (rentals) =>
  rentals.filter(isReserved),
);

export const selectReservationOf = (state: RootState, vehicleId?: number) =>
  selectReservations(state).find(({ vehicle }) => vehicle?.id === vehicleId);

const selectRideIds = createSelector([selectAllRentals], (rentals) =>
  rentals.filter(isActive).map(({ id }) => id),
);

/** The newest ride's id. */
export const selectNewestRideId = (state: RootState) => Math.max(0, ...selectRideIds(state));

export const selectRide = (state: RootState) => {
  const rental = selectRental(state);
  return isActive(rental) ? rental : undefined;
};

/** One of the rider's rentals. The held one may be newer than the list. */
export const selectRentalById = (state: RootState, rentalId: number) => {
  const held = selectRental(state);
  return held?.id === rentalId ? held : selectAllRentals(state).find(({ id }) => id === rentalId);
};

/** Kilometres: the position of a standing vehicle varies by less. */
const SAME_PLACE = 0.05;

/** Whether the ride's vehicle has left the place where it stood. */
export const selectHasMoved = (state: RootState, rentalId: number, from?: Point) => {
  const [lng, lat] = from?.coordinates ?? [];
  const [newLng, newLat] = selectRentalById(state, rentalId)?.vehicle?.position?.coordinates ?? [];
  if (!lng || !lat || !newLng || !newLat) return false;
  return distance(lat, lng, newLat, newLng, KILOMETERS_UNIT) > SAME_PLACE;
};

/** The reservation with this id, also beside a ride. */
export const selectReservationById = (state: RootState, rentalId: number) => {
  const rental = selectRentalById(state, rentalId);
  return isReserved(rental) ? rental : undefined;
};

export const selectIsCreating = (state: RootState) => state.map.createReservation.inProgress;
export const selectIsCancelling = (state: RootState) => state.map.cancelReservation.inProgress;
export const selectIsExtending = (state: RootState) => state.map.reservationExtension.inProgress;

/** Whether an operation is running, or the check before a ride's end. */
export const selectIsOperating = (state: RootState) => state.map.rentalOperation.inProgress;

const noRequirements: RentalRequirement[] = [];

/** Requirements that the rider does not meet yet. The branch may be missing for a vehicle without one. */
export const selectRequirementsOf = (state: RootState, { branchId, categoryId }: Offered) =>
  state.map.rentalRequirements.requirements.find(
    (entry) => entry.categoryId === categoryId && (!branchId || entry.branchId === branchId),
  )?.requirementsArray ?? noRequirements;

/** Whether consent to terms is missing. Unlike other requirements, it can be given on the spot. */
export const needsTerms = (requirements: readonly RentalRequirement[]) =>
  requirements.some(({ rentalRequirement }) => rentalRequirement?.startsWith('TERMS_ACCEPTED'));

/** The price slots of this branch. The branch may be missing for a vehicle without one. */
export const selectPriceSlots = (state: RootState, branchId?: number, categoryId?: number) =>
  state.map.rentalPriceTimeSlots.priceSlots.find(
    (slots) => slots.vehicleCategoryId === categoryId && (!branchId || slots.branchId === branchId),
  );

export const selectIsRiding = (state: RootState) => isActive(selectRental(state));
export const selectRentalVehicle = (state: RootState) => selectRental(state)?.vehicle;

/** All reserved vehicles, also those beside a ride. */
export const selectReservedVehicles = createSelector([selectReservations], (reservations) =>
  reservations.flatMap(({ vehicle }) => vehicle ?? []),
);
