import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { setAsyncPaymentStatus, setSelectedBalance } from './actions';
import { initialState } from './state';

export const paymentReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setAsyncPaymentStatus, (state, { payload }) => {
      state.failAsyncPayment = payload;
    })
    .addCase(setSelectedBalance, (state, { payload }) => {
      state.selectedBalance = payload;
    })
    .addCase(logoutUser, initialState);
});
