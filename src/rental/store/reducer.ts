/*
 * Keeps what the ride's sheets need to know besides the rentals: which one is being ended or
 * extended, which one is over, and how high the sheet is. It also follows actions of the map and
 * the sign-out, which brings back the initial state.
 */
import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { endRentalHistory, getActiveRentalSuccess } from '@/map/store/actions';
import { endAsked, setEndingRental, setExtendingRental, setRideSheetHeight } from './actions';
import { initialState } from './state';

export const rentalReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(getActiveRentalSuccess, (state) => {
      // Tells an empty list from one that has not arrived yet.
      state.isListKnown = true;
    })
    .addCase(setEndingRental, (state, { payload }) => {
      state.endingRentalId = payload;
    })
    .addCase(setExtendingRental, (state, { payload }) => {
      state.extendingRentalId = payload;
    })
    .addCase(endAsked, (state, { payload }) => {
      state.endAskedId = payload;
    })
    .addCase(endRentalHistory, (state, { payload }) => {
      state.endedRentalId = payload.rentalId;
      state.endingRentalId = null;
      state.endAskedId = null;
    })
    .addCase(setRideSheetHeight, (state, { payload }) => {
      state.sheetHeight = payload;
    })
    .addCase(logoutUser, initialState);
});
