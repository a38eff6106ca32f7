/*
 * Folds the booking actions into the map's slice, where one draft collects what the steps add.
 * Beginning a flow rebuilds the draft, changing the station leaves it alone, and closing the
 * dialog empties only part of it. Saving a new booking and saving an edit have separate entries,
 * so the progress and errors of one don't overwrite those of the other.
 */
import { FIRST_SECTION, STATION_BASED } from '@/core/constants';
import { begin, fail, idleWith } from '@/core/store/operation';
import * as actions from '../actions';
import type { MapCases } from '../state';
import { emptyBookingData, emptyBookingFilters } from './state';

/** Station bookings: the draft and its steps. */
export function foldBookings(cases: MapCases) {
  cases
    .addCase(actions.bookingVehicle, begin('bookingVehicle'))
    .addCase(actions.bookingVehicleFail, fail('bookingVehicle'))
    .addCase(actions.editBooking, begin('editBooking'))
    .addCase(actions.editBookingFail, fail('editBooking'));

  cases
    .addCase(actions.openBookingFlow, (state, { payload }) => {
      state.openBookingDialog = true;
      state.selectedBranch = payload.station;
      // Without a pin of its own, a flow must clear the one that an earlier flow left.
      state.customLocationCoords = payload.ownPin ?? [null, null];
      // The order matters: the null replaces the empty draft's payer, marking the choice as open,
      // and a payer in the flow's own draft still wins over both.
      state.bookingData = { ...emptyBookingData(), userGroupCode: null, ...payload.draft };
      state.bookingState = payload.section ?? FIRST_SECTION;
    })
    .addCase(actions.openBookingDialog, (state, { payload }) => {
      // Step and draft stay as they are, unlike in `openBookingFlow`.
      state.openBookingDialog = true;
      state.selectedBranch = payload;
    })
    .addCase(actions.closeBookingDialog, (state) => {
      state.openBookingDialog = false;
      state.selectedBranch = {};
      // Fields not listed, such as `vehicle`, `endStation` and `linkedBookingId`, outlive the
      // closing. They go when `openBookingFlow` builds the next draft.
      Object.assign(state.bookingData, {
        startTime: '',
        endTime: '',
        editedBooking: null,
        additions: [],
        preselectedAdditions: [],
        rentalType: null,
        userGroupCode: null,
        reason: null,
      });
    })
    .addCase(actions.setBookingState, (state, { payload }) => {
      state.bookingState = payload;
    })
    .addCase(actions.setBookingData, (state, { payload }) => {
      Object.assign(state.bookingData, payload);
    })
    .addCase(actions.editBookingSuccess, (state) => {
      state.editBooking = idleWith({});
      // The rider may be editing the next one by now.
      if (!state.openBookingDialog) state.bookingData.editedBooking = null;
    })
    .addCase(actions.bookingVehicleSuccess, (state, { payload }) => {
      state.bookingVehicle = idleWith({ booking: payload });
    })
    .addCase(actions.setCustomLocationCoords, (state, { payload }) => {
      state.customLocationCoords = payload;
    })
    .addCase(actions.setModeApp, (state, { payload }) => {
      state.appMode = payload;
      // Stations have sheets of their own.
      if (payload === STATION_BASED) state.isOpenSharingModal = false;
    })
    .addCase(actions.setBookingFilters, (state, { payload }) => {
      state.bookingFilters = payload;
    })
    .addCase(actions.clearBookingFilters, (state) => {
      // The factory gives a new object each time, so no two resets share their nested parts.
      state.bookingFilters = emptyBookingFilters();
    })
    .addCase(actions.setClearBookingFiltersModalOpen, (state, { payload }) => {
      state.clearBookingFiltersModalOpen = payload;
    });

  cases
    .addCase(actions.openChooseEndStation, (state, { payload }) => {
      Object.assign(state.chooseEndStationOperation, { opened: true, startStation: payload });
      // Set here directly, not through `closeBookingDialog`, which would also empty the times, the
      // extras and the selected station.
      state.openBookingDialog = false;
    })
    .addCase(actions.closeChooseEndStation, (state) => {
      Object.assign(state.chooseEndStationOperation, {
        opened: false,
        startStation: null,
        endStation: null,
      });
    })
    .addCase(actions.chooseEndStation, (state, { payload }) => {
      // The start station isn't in the payload and keeps its value.
      Object.assign(state.chooseEndStationOperation, { opened: true, endStation: payload });
    });
}
