/*
 * Merges the features' states into one flat map slice, from which the types for its reducers and
 * for the root state follow. A key present in two features would silently take the later one's
 * value.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { bookingsState } from './bookings/state';
import { dialogsState } from './dialogs/state';
import { pickUpState } from './pickUp/state';
import { placesState } from './places/state';
import { radarState } from './radar/state';
import { rentalsState } from './rentals/state';
import { vehiclesState } from './vehicles/state';

export * from './bookings/state';
export * from './dialogs/state';
export * from './places/state';
export * from './rentals/state';

/** A new object at each call: a reset shares nothing with an earlier state. */
export const initialState = () => ({
  ...vehiclesState(),
  ...placesState(),
  ...radarState(),
  ...rentalsState(),
  ...bookingsState(),
  ...pickUpState(),
  ...dialogsState(),
});

/**
 * Derived from the initial values, so a field that starts as null or empty needs a cast in its
 * feature's state.
 */
export type MapState = ReturnType<typeof initialState>;

export type MapCases = ActionReducerMapBuilder<MapState>;

declare module '@/core/store/state' {
  interface RootState {
    map: MapState;
  }
}
