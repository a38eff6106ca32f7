import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '../../core/store/actions';
import { setAsyncPaymentStatus } from './actions';
import { initialState } from './state';

export const paymentReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setAsyncPaymentStatus, (state, { payload }) => {
      state.failAsyncPayment = payload;
    })
    .addCase(logoutUser, initialState);
});
