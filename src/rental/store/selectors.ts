import { createSelector } from '@reduxjs/toolkit';
import type { Rental, RentalRequirement } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { selectAllRentals, selectRental } from '@/map/store/selectors';
import type { HeldRental } from '@/map/store/state';

export const selectIsListCurrent = (state: RootState) => state.rental.isListCurrent;
export const selectEndingRentalId = (state: RootState) => state.rental.endingRentalId;
export const selectUnansweredEndId = (state: RootState) => state.rental.unansweredEndId;

export const isReserved = (rental?: HeldRental): rental is Rental =>
  rental?.state === 'RESERVATION';
export const isActive = (rental?: HeldRental): rental is Rental => rental?.state === 'ACTIVE';

/** Each of them, also beside a ride. */
export const selectReservations = createSelector([selectAllRentals], (rentals) =>
  rentals.filter(isReserved),
);
export const selectReservationOf = (state: RootState, vehicleId?: number) =>
  selectReservations(state).find(({ vehicle }) => vehicle?.id === vehicleId);

export const selectRide = (state: RootState) => {
  const rental = selectRental(state);
  return isActive(rental) ? rental : undefined;
};

/** One of the rider's rentals; the held one may be newer than the list. */
export const selectRentalById = (state: RootState, rentalId: number) => {
  const held = selectRental(state);
  return held?.id === rentalId ? held : selectAllRentals(state).find(({ id }) => id === rentalId);
};

/** It may stand behind a ride. */
export const selectReservationById = (state: RootState, rentalId: number) => {
  const rental = selectRentalById(state, rentalId);
  return isReserved(rental) ? rental : undefined;
};

/** The reservation that minutes are bought for: the one whose sheet was asked for, else the newest. */
export function selectExtending(state: RootState) {
  const { extendingRentalId } = state.rental;
  const rental = selectRental(state);
  const newest = isReserved(rental) ? rental : undefined;
  return (extendingRentalId && selectReservationById(state, extendingRentalId)) || newest;
}

/** "DRIVING" is unlocked for riding; anything else counts as parked. */
export const isDriving = (rental?: HeldRental): boolean =>
  (rental?.phaseState || rental?.vehicle?.rentalState) === 'DRIVING';
export const nextPhaseOperation = (rental?: HeldRental) => (isDriving(rental) ? 'PARK' : 'DRIVE');

export const selectIsCreating = (state: RootState) => state.map.createReservation.inProgress;
export const selectIsCancelling = (state: RootState) => state.map.cancelReservation.inProgress;
export const selectIsExtending = (state: RootState) => state.map.reservationExtension.inProgress;
/** Also while the backend checks whether the ride may end. */
export const selectIsOperating = (state: RootState) => state.map.rentalOperation.inProgress;

const noRequirements: RentalRequirement[] = [];

/** What the rider still lacks for vehicles of this category. */
export const selectRequirementsOf = (state: RootState, categoryId?: number) =>
  state.map.rentalRequirements.requirements.find((entry) => entry.categoryId === categoryId)
    ?.requirementsArray ?? noRequirements;

/** The slots of this branch; by category alone only for a vehicle without one. */
export const selectPriceSlots = (state: RootState, branchId?: number, categoryId?: number) =>
  state.map.rentalPriceTimeSlots.priceSlots.find(
    (slots) => slots.vehicleCategoryId === categoryId && (!branchId || slots.branchId === branchId),
  );

/** The ride that the summary is about, rated under this id. */
export const selectEndedRentalId = (state: RootState) => state.rental.endedRentalId;

/** The summary's record. Until it is there: on its way, or failed and to be asked for again by `endRentalHistory`. */
export const selectEndedRide = createSelector(
  [selectEndedRentalId, (state: RootState) => state.map.endRentalHistory],
  (endedId, { inProgress, rentalHistory }) => {
    const ride = endedId !== null && rentalHistory.id === endedId ? rentalHistory : undefined;
    return { ride, hasFailed: endedId !== null && !ride && !inProgress };
  },
);
