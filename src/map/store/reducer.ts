/*
 * Joins the folds of the map's areas into one reducer over a single shared slice, so a fold may
 * also write fields that belong to another area.
 */
import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { foldBookings } from './bookings/cases';
import { foldDialogs } from './dialogs/cases';
import { foldPickUp } from './pickUp/cases';
import { foldPlaces } from './places/cases';
import { foldRadar } from './radar/cases';
import { foldRentals } from './rentals/cases';
import { initialState } from './state';
import { foldVehicles } from './vehicles/cases';

/** The only writer of the `map` slice. */
export const mapReducer = createReducer(initialState, (builder) => {
  // An action type may be added once across all these folds: Redux Toolkit throws on a second
  // addCase for it.
  foldVehicles(builder);
  foldPlaces(builder);
  foldRadar(builder);
  foldRentals(builder);
  foldBookings(builder);
  foldPickUp(builder);
  foldDialogs(builder);
  // initialState is itself the case here: what it returns replaces the whole slice at logout.
  builder.addCase(logoutUser, initialState);
});
