import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import {
  cancelReservationSuccess,
  createReservationSuccess,
  endRentalHistory,
  extendReservationSuccess,
  getActiveRentalSuccess,
  groupPickUpSuccess,
  pickUpVehicleSuccess,
  rentalOperationSuccess,
} from '@/map/store/actions';
import {
  answerLost,
  endAsked,
  endRefused,
  setEndingRental,
  setExtendingRental,
  setRideSheetHeight,
} from './actions';
import { initialState } from './state';

const hasChangedRentals = isAnyOf(
  createReservationSuccess,
  cancelReservationSuccess,
  extendReservationSuccess,
  rentalOperationSuccess,
  pickUpVehicleSuccess,
  groupPickUpSuccess,
  answerLost,
);

function letGo(state: ReturnType<typeof initialState>, rentalId: number) {
  state.letGo.push(rentalId);
  state.letGoAt = Date.now();
}

export const rentalReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(getActiveRentalSuccess, (state) => {
      state.isListCurrent = true;
    })
    .addCase(setEndingRental, (state, { payload }) => {
      state.endingRentalId = payload;
    })
    .addCase(setExtendingRental, (state, { payload }) => {
      state.extendingRentalId = payload;
    })
    .addCase(endAsked, (state, { payload }) => {
      state.unansweredEnd = payload;
    })
    .addCase(endRefused, (state) => {
      state.unansweredEnd = null;
    })
    .addCase(endRentalHistory, (state, { payload }) => {
      state.endedRentalId = payload.rentalId;
      letGo(state, payload.rentalId);
      state.endingRentalId = null;
      state.unansweredEnd = null;
    })
    .addCase(cancelReservationSuccess, (state, { payload }) => {
      if (payload.id) letGo(state, payload.id);
    })
    .addCase(setRideSheetHeight, (state, { payload }) => {
      state.sheetHeight = payload;
    })
    .addCase(logoutUser, initialState)
    .addMatcher(hasChangedRentals, (state) => {
      state.isListCurrent = false;
    });
});
