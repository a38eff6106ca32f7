import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectRental } from '../rentals/selectors';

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
export const selectBookingFilters = (state: RootState) => state.map.bookingFilters;
export const selectBookingData = (state: RootState) => state.map.bookingData;
/** A new booking or an edit has been sent. */
export const selectIsSavingBooking = ({ map }: RootState) =>
  map.bookingVehicle.inProgress || map.editBooking.inProgress;
