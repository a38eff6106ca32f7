import { createSelector } from '@reduxjs/toolkit';
import {
  selectActiveRentalBooking,
  selectHasUpcomingBooking,
  selectUpcomingBookings,
} from '@/booking/store/selectors';
import { DELIVERED } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import { isWaiting, stationsOf } from '@/core/records/bookingFacts';
import type { RootState } from '@/core/store/state';
import { selectIsSavingBooking, selectRental } from '@/map/store/selectors';

export const selectDockingStations = ({ docking }: RootState) =>
  docking.getDockingStations.dockingStations;
export const selectSelectedDockingStation = ({ docking }: RootState) =>
  docking.selectedDockingStation;
export const selectStationCategoriesData = ({ docking }: RootState) =>
  docking.selectedStationCategoriesData.categoriesData;

export const selectChargingStations = ({ map }: RootState) => map.OCPIStations.pointsData;
export const selectSelectedChargingStation = ({ map }: RootState) => map.OCPIStations.selectedPoint;

export const selectHoldsRental = (state: RootState) => selectRental(state) !== undefined;

const isBooking = (held: Partial<Booking> | '' | null | undefined): held is Booking =>
  held !== '' && Boolean(held?.id);

/** The booking whose time has come. One that can't be picked up, or no more, has no say. */
export function selectDueBooking({ map }: RootState): Booking | undefined {
  const { booking } = map.activeBooking;
  return isBooking(booking) && isWaiting(booking.state) ? booking : undefined;
}

/** The due booking of this vehicle, or one that is checked in: a group's others wait beside the first one's ride. */
export const selectBookingOf = (state: RootState, vehicleCode: string) =>
  [
    selectDueBooking(state),
    ...selectUpcomingBookings(state).filter((booking) => booking.state === DELIVERED),
  ].find((booking) => booking?.vehicle?.code === vehicleCode);

export const selectIsDelivered = (state: RootState) => selectDueBooking(state)?.state === DELIVERED;

/**
 * A vehicle may be had a little before its time. How long before, only the backend knows: what it
 * has called due, or handed out, tells for all that begin no later.
 */
export const selectIsDue = (state: RootState, { startTime }: Booking) =>
  [selectDueBooking(state), selectActiveRentalBooking(state)].some(
    (known) => known && Date.parse(startTime) <= Date.parse(known.startTime),
  );

/** Tells bookings apart by where they begin. */
function placeOf(booking: Booking) {
  const { id, position } = stationsOf(booking, []).pickUp;
  return String([id, position?.coordinates]);
}

/** All that begin together with the due one, at the same place. It need not be the first: earlier ones may have lapsed. */
export const selectGroupBookings = createSelector(
  [selectUpcomingBookings, selectDueBooking],
  (bookings, due) =>
    bookings.filter(
      (booking) => due && booking.startTime === due.startTime && placeOf(booking) === placeOf(due),
    ),
);

/** A check-in or a pick-up is on its way; for a group, until its last booking is answered. */
export const selectIsPickingUp = ({ map }: RootState) => map.pickUp.inProgress;

export const selectIsNoticeOpen = (state: RootState) =>
  selectHasUpcomingBooking(state) &&
  !selectIsDelivered(state) &&
  !selectIsSavingBooking(state) &&
  !state.map.isNoticeClosed;
