import type { Draft } from '@reduxjs/toolkit';
import { bookingChanged, getBookingsSuccess } from '@/booking/store/actions';
import { CUSTOM_LOCATION, STATION_BASED } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import { isWaiting } from '@/core/records/bookingFacts';
import { begin, fail, idleWith, keepEqual } from '@/core/store/operation';
import * as actions from '../actions';
import { holdRentals } from '../rentals/cases';
import { withRental } from '../rentals/heldRental';
import type { MapCases, MapState } from '../state';

function setStateBooking(state: Draft<MapState>, stateBooking: string) {
  // The pick-up's sheet replaces the notice, which stays closed afterwards: the list still has the old booking.
  if (isWaiting(stateBooking) !== isWaiting(state.stateBooking)) state.isNoticeClosed = true;
  // The pick-up's sheet needs the stations' mode. At the rider's own pin it would hide the button that leads back.
  if (isWaiting(stateBooking) && state.appMode === CUSTOM_LOCATION) state.appMode = STATION_BASED;
  state.stateBooking = stateBooking;
}

/** The ride that a pick-up has started is held like any other. */
function holdRide(state: Draft<MapState>, { rental: ride, state: stateBooking }: Booking) {
  setStateBooking(state, stateBooking);
  if (ride) holdRentals(state, withRental(state.allRentals, ride));
}

/** The due booking, until it has become a ride. */
export function foldPickUp(cases: MapCases) {
  const { getActivebookingVehicle, getActivebookingVehicleFail } = actions;
  cases
    .addCase(getActivebookingVehicle, begin('activeBooking'))
    .addCase(getActivebookingVehicleFail, fail('activeBooking'))
    .addCase(actions.pickUpVehicle, begin('pickUp'))
    .addCase(actions.pickUpVehicleFail, ({ pickUp, multipleRentalProcess: group }, { payload }) => {
      pickUp.errors = payload;
      // A group goes on with its next booking. If there is an `operation`, the process is about rides, not a group.
      pickUp.inProgress = group.inProgress && !group.operation;
    })
    .addCase(actions.getPickUpVehicle, begin('pickUp'))
    .addCase(actions.getPickUpVehicleFail, fail('pickUp'));

  cases
    .addCase(actions.getActivebookingVehicleSuccess, (state, { payload }) => {
      const booking = keepEqual(state.activeBooking.booking, payload);
      state.activeBooking = idleWith({ booking });
      setStateBooking(state, payload ? payload.state : '');
    })
    .addCase(actions.clearActiveBooking, ({ activeBooking }) => {
      Object.assign(activeBooking, { inProgress: false, booking: null });
    })
    .addCase(bookingChanged, (state, { payload: { id, booking } }) => {
      const { activeBooking } = state;
      if (!activeBooking.booking || activeBooking.booking.id !== id) return;
      activeBooking.booking = isWaiting(booking?.state) ? booking : '';
      setStateBooking(state, booking?.state ?? '');
    });

  cases
    .addCase(actions.pickUpVehicleSuccess, (state, { payload }) => {
      state.pickUp = idleWith({ rental: payload });
      holdRide(state, payload);
    })
    .addCase(actions.groupPickUpSuccess, (state, { payload }) => holdRide(state, payload))
    .addCase(actions.setPickUpVehicleInProgress, (state) => {
      Object.assign(state.pickUp, idleWith({}));
    })
    .addCase(actions.clearPickupErrors, (state) => {
      state.pickUp.errors = {};
    })
    .addCase(actions.getPickUpVehicleSuccess, (state) => {
      state.pickUp.inProgress = false;
    });

  cases
    .addCase(actions.setStationSheetHeight, (state, { payload: { id, height } }) => {
      if (height > 0) {
        state.stationSheets[id] = height;
        // The sheet replaces the zone's legend.
        state.infoDialog.isVisible = false;
      } else delete state.stationSheets[id];
    })
    .addCase(actions.closeUpcomingNotice, (state) => {
      state.isNoticeClosed = true;
    })
    .addCase(getBookingsSuccess, (state) => {
      state.isNoticeClosed = false;
    });
}
