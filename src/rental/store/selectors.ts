import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/state';
import { isReserved } from '@/map/store/rentals/heldRental';
import { selectRental, selectReservationById } from '@/map/store/selectors';

export const selectIsListKnown = (state: RootState) => state.rental.isListKnown;
export const selectEndingRentalId = (state: RootState) => state.rental.endingRentalId;
export const selectEndAskedId = (state: RootState) => state.rental.endAskedId;

/** The reservation that minutes are bought for: the one whose sheet was asked for; while none is open, else the newest. */
export function selectExtending(state: RootState) {
  const { extendingRentalId } = state.rental;
  if (extendingRentalId === null && state.map.isOpenReservationExtensionModal) return undefined;
  const rental = selectRental(state);
  const newest = isReserved(rental) ? rental : undefined;
  return (extendingRentalId && selectReservationById(state, extendingRentalId)) || newest;
}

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
