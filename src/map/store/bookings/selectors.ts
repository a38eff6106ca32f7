import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectRental } from '../rentals/selectors';

/** The mode that the rider has chosen. */
export const selectChosenMode = (state: RootState) => state.map.appMode;

/** The map's mode: that of the held vehicle, else the chosen one. */
export function selectAppMode(state: RootState): string {
  const rental = selectRental(state);
  if (!rental) return selectChosenMode(state);
  return rental.bookingId ? STATION_BASED : FREE_FLOATING;
}

/** Whether the tenant has this mode. From one that it lacks, no button would lead back. */
export function selectHasMode(state: RootState, mode: string): boolean {
  const { booking, freeFloating } = selectBooking(state);
  return mode === STATION_BASED ? booking : mode === FREE_FLOATING && freeFloating;
}

export const selectChooseEndStationOpened = (state: RootState) =>
  state.map.chooseEndStationOperation.opened;

export const selectBookingFilters = (state: RootState) => state.map.bookingFilters;
export const selectBookingData = (state: RootState) => state.map.bookingData;

/** A new booking or an edit is being saved. */
export const selectIsSavingBooking = ({ map }: RootState) =>
  map.bookingVehicle.inProgress || map.editBooking.inProgress;
