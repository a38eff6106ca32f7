import { createSelector } from '@reduxjs/toolkit';
import { selectHasUpcomingBooking, selectUpcomingBookings } from '@/booking/store/selectors';
import { DELIVERED } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import { stationsOf } from '@/core/records/bookingFacts';
import type { RootState } from '@/core/store/state';
import { selectDueBooking, selectIsSavingBooking, selectRental } from '@/map/store/selectors';

export const selectDockingStations = ({ docking }: RootState) =>
  docking.getDockingStations.dockingStations;
export const selectSelectedDockingStation = ({ docking }: RootState) =>
  docking.selectedDockingStation;
export const selectStationCategoriesData = ({ docking }: RootState) =>
  docking.selectedStationCategoriesData.categoriesData;

export const selectChargingStations = ({ map }: RootState) => map.OCPIStations.pointsData;
export const selectSelectedChargingStation = ({ map }: RootState) => map.OCPIStations.selectedPoint;

export const selectHoldsRental = (state: RootState) => selectRental(state) !== undefined;

/**
 * The booking of this vehicle, if it is due or checked in. Once the first vehicle of a group is on its ride, the others
 * may still wait.
 */
export const selectBookingOf = (state: RootState, vehicleCode: string) =>
  [
    selectDueBooking(state),
    ...selectUpcomingBookings(state).filter((booking) => booking.state === DELIVERED),
  ].find((booking) => booking?.vehicle?.code === vehicleCode);

export const selectIsDelivered = (state: RootState) => selectDueBooking(state)?.state === DELIVERED;

/** The place where a booking starts. */
function placeOf(booking: Booking) {
  const { id, position } = stationsOf(booking, []).pickUp;
  return String(id ?? position?.coordinates);
}

/** All bookings with the start time and place of the due one. The list may also have earlier ones that were missed. */
export const selectGroupBookings = createSelector(
  [selectUpcomingBookings, selectDueBooking],
  (bookings, due) =>
    bookings.filter(
      (booking) => due && booking.startTime === due.startTime && placeOf(booking) === placeOf(due),
    ),
);

/** A check-in or pick-up is under way; for a group, until its last booking is answered. */
export const selectIsPickingUp = ({ map }: RootState) => map.pickUp.inProgress;

export const selectIsNoticeOpen = (state: RootState) =>
  selectHasUpcomingBooking(state) &&
  !selectIsDelivered(state) &&
  !selectIsSavingBooking(state) &&
  !state.map.isNoticeClosed;
