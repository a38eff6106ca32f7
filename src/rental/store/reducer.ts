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
      state.letGo.push(payload.rentalId);
      state.endingRentalId = null;
      state.unansweredEnd = null;
    })
    .addCase(cancelReservationSuccess, (state, { payload }) => {
      if (payload.id) state.letGo.push(payload.id);
    })
    .addCase(setRideSheetHeight, (state, { payload }) => {
      state.sheetHeight = payload;
    })
    .addCase(logoutUser, initialState)
    .addMatcher(hasChangedRentals, (state) => {
      state.isListCurrent = false;
    });
});
