import { APPROVED, STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { hasRoomForPlace } from '@/map/mapScreen/roomForPlace';
import type { Condition } from '@/map/mapScreen/rows';
import {
  selectAppMode,
  selectChooseEndStationOpened,
  selectDueBooking,
  selectIsVehicleSheetOpen,
} from '@/map/store/selectors';
import {
  selectGroupBookings,
  selectHoldsRental,
  selectIsDelivered,
  selectIsNoticeOpen,
  selectSelectedChargingStation,
  selectSelectedDockingStation,
} from './store/selectors';

/* When the sheets of stations and pick-ups are shown. */

export const showsDockingStationModal = (state: RootState) =>
  Boolean(selectSelectedDockingStation(state)) && !state.map.pointsOfInterest.selectedPoint;

export const showsOCPIStationModal: Condition = (state, flags) =>
  Boolean(selectSelectedChargingStation(state)) && hasRoomForPlace(state, flags);

/**
 * The pick-up's sheet waits while a vehicle is selected or held: its countdown would lie on the reservation's. It also
 * waits while the rider makes another booking, whose return station it would cover.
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

/** Not for a group, whose sheet would cover it. */
export const showsStartSheet = (state: RootState) =>
  isPickUpDue(state) && selectIsDelivered(state) && !isGroup(state);

export const showsUpcomingNotice = (state: RootState) =>
  selectIsNoticeOpen(state) && state.map.mapTabVisible;
