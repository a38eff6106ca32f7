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
  rentalOperation,
  rentalOperationSuccess,
} from '@/map/store/actions';
import {
  answerLost,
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
    .addCase(rentalOperation, (state, { payload }) => {
      if (payload.state === 'END') state.unansweredEndId = payload.rentalId;
    })
    .addCase(endRefused, (state) => {
      state.unansweredEndId = null;
    })
    .addCase(endRentalHistory, (state, { payload }) => {
      state.endedRentalId = payload.rentalId;
      state.endingRentalId = null;
      state.unansweredEndId = null;
    })
    .addCase(setRideSheetHeight, (state, { payload }) => {
      state.sheetHeight = payload;
    })
    .addCase(logoutUser, initialState)
    .addMatcher(hasChangedRentals, (state) => {
      state.isListCurrent = false;
    });
});
