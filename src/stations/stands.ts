import { APPROVED, STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { hasRoomForPlace } from '@/map/mapScreen/roomForPlace';
import type { Stands } from '@/map/mapScreen/rows';
import {
  selectAppMode,
  selectChooseEndStationOpened,
  selectIsVehicleSheetOpen,
} from '@/map/store/selectors';
import {
  selectDueBooking,
  selectGroupBookings,
  selectHoldsRental,
  selectIsDelivered,
  selectIsNoticeOpen,
  selectSelectedChargingStation,
  selectSelectedDockingStation,
} from './store/selectors';

/* When the sheets of stations and of a pick-up lie over the map. */

export const showsDockingStationModal = (state: RootState) =>
  Boolean(selectSelectedDockingStation(state)) && !state.map.pointsOfInterest.selectedPoint;

export const showsOCPIStationModal: Stands = (state, flags) =>
  Boolean(selectSelectedChargingStation(state)) && hasRoomForPlace(state, flags);

/**
 * A link opens a street vehicle also among the stations. The pick-up waits while it is looked at or
 * held: the pill that cancels the booking would lie on the one that cancels the reservation. It also waits
 * while the rider books the next vehicle, and would hide where that is to be returned.
 */
const isPickUpDue = (state: RootState) =>
  Boolean(selectDueBooking(state)) &&
  selectAppMode(state) === STATION_BASED &&
  !selectIsVehicleSheetOpen(state) &&
  !selectChooseEndStationOpened(state) &&
  !selectHoldsRental(state);

const isGroup = (state: RootState) => selectGroupBookings(state).length > 1;

export const showsPickUpDialog = (state: RootState) =>
  isPickUpDue(state) &&
  state.map.stateBooking === APPROVED &&
  !state.map.openBookingDialog &&
  !isGroup(state);

export const showsGroupCheckIn = (state: RootState) => isPickUpDue(state) && isGroup(state);

/** A group's sheet would lie on top of it. */
export const showsStartSheet = (state: RootState) =>
  isPickUpDue(state) && selectIsDelivered(state) && !isGroup(state);

export const showsUpcomingNotice = (state: RootState) =>
  selectIsNoticeOpen(state) && state.map.mapTabVisible;
