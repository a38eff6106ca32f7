import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { getBookings, getBookingsFail, getBookingsSuccess } from './actions';
import { initialState } from './state';

export const bookingsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(logoutUser, initialState)
    .addCase(getBookings, (state) => {
      state.getBookings.inProgressBookings = true;
    })
    .addCase(getBookingsSuccess, (state, { payload }) => {
      state.getBookings = { bookings: payload, errors: {}, inProgressBookings: false };
    })
    .addCase(getBookingsFail, (state, { payload }) => {
      Object.assign(state.getBookings, { errors: payload, inProgressBookings: false });
    });
});
