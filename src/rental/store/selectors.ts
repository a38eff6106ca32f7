import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/state';
import { isReserved } from '@/map/store/rentals/heldRental';
import { selectRental, selectReservationById } from '@/map/store/selectors';

export const selectIsListKnown = (state: RootState) => state.rental.isListKnown;
export const selectEndingRentalId = (state: RootState) => state.rental.endingRentalId;
export const selectEndAskedId = (state: RootState) => state.rental.endAskedId;

/** The reservation whose minutes are on offer, else the held one. */
export function selectExtending(state: RootState) {
  const { extendingRentalId } = state.rental;
  if (extendingRentalId === null && state.map.isOpenReservationExtensionModal) return undefined;
  const rental = selectRental(state);
  const held = isReserved(rental) ? rental : undefined;
  return (extendingRentalId && selectReservationById(state, extendingRentalId)) || held;
}

/** The ride of the summary and its rating. */
export const selectEndedRentalId = (state: RootState) => state.rental.endedRentalId;

/** The summary's record; undefined while it loads and after a failure. `endRentalHistory` loads it again. */
export const selectEndedRide = createSelector(
  [selectEndedRentalId, (state: RootState) => state.map.endRentalHistory],
  (endedId, { inProgress, rentalHistory }) => {
    const ride = endedId !== null && rentalHistory.id === endedId ? rentalHistory : undefined;
    return { ride, hasFailed: endedId !== null && !ride && !inProgress };
  },
);
