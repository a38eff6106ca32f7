import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { foldBookings } from './cases/bookings';
import { foldDialogs } from './cases/dialogs';
import { foldPickUp } from './cases/pickUp';
import { foldPlaces } from './cases/places';
import { foldRentals } from './cases/rentals';
import { foldVehicles } from './cases/vehicles';
import { initialState } from './state';

/** The only writer of the `map` slice; each group of cases has a file of its own. */
export const mapReducer = createReducer(initialState, (builder) => {
  foldVehicles(builder);
  foldPlaces(builder);
  foldRentals(builder);
  foldBookings(builder);
  foldPickUp(builder);
  foldDialogs(builder);
  builder.addCase(logoutUser, initialState);
});
