import { APPROVED, STATION_BASED } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { hasRoomForPlace } from '@/map/mapScreen/roomForPlace';
import type { Stands } from '@/map/mapScreen/rows';
import { selectAppMode, selectIsVehicleSheetOpen } from '@/map/store/selectors';
import { selectIsRiding } from '@/map/view/selectors';
import {
  selectDueBooking,
  selectGroupBookings,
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

/** A link or a reservation's timer opens a vehicle's sheet also among the stations: the pick-up waits for its closing. */
const isPickUpDue = (state: RootState) =>
  Boolean(selectDueBooking(state)) &&
  selectAppMode(state) === STATION_BASED &&
  !selectIsVehicleSheetOpen(state) &&
  !selectIsRiding(state);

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
