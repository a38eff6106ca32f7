/*
 * Keeps the docking stations, the one whose sheet is open, and vehicle prices by category. A load
 * goes through begin, then a success action stores the data or a fail action ends the attempt. The
 * selected station is held beside the list, so a new list has to renew it too.
 */
import { createReducer } from '@reduxjs/toolkit';
import { FREE_FLOATING } from '@/core/constants';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, idleWith, keepEqual } from '@/core/store/operation';
import { openSharingModal, setModeApp } from '@/map/store/actions';
import * as actions from './actions';
import { initialState } from './state';

export const dockingReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.getDockingStations, begin('getDockingStations'))
    .addCase(actions.getDockingStationsSuccess, (state, { payload }) => {
      // If a poll brings an equal list, the old array stays, so its readers see the same
      // reference.
      const dockingStations = keepEqual(state.getDockingStations.dockingStations, payload);
      state.getDockingStations = idleWith({ dockingStations });
      const selected = state.selectedDockingStation;
      if (!selected) return;
      // The open sheet shows the newest counts, or closes when its station is gone.
      const fresh = dockingStations.find(({ id }) => id === selected.id) ?? null;
      state.selectedDockingStation = keepEqual(state.selectedDockingStation, fresh);
    })
    .addCase(actions.getDockingStationsFail, fail('getDockingStations'))
    .addCase(actions.setSelectedDockingStation, (state, { payload }) => {
      state.selectedDockingStation = payload;
    })
    // The vehicle's sheet would wait behind the dock's.
    .addCase(openSharingModal, (state, { payload: isOpen }) => {
      if (isOpen) state.selectedDockingStation = null;
    })
    // The other modes have no docks.
    .addCase(setModeApp, (state, { payload }) => {
      if (payload !== FREE_FLOATING) state.selectedDockingStation = null;
    });

  builder
    .addCase(actions.getStationCategoryData, begin('selectedStationCategoriesData'))
    .addCase(actions.getStationCategoryDataSuccess, (state, { payload: categoriesData }) => {
      // Replaces the whole map, so the payload has to contain the categories loaded before as
      // well.
      state.selectedStationCategoriesData = idleWith({ categoriesData });
    })
    .addCase(actions.getStationCategoryDataFail, fail('selectedStationCategoriesData'))
    .addCase(actions.getStationCategoryDataDone, (state) => {
      // Ends a request for a category whose prices are already held, and leaves those prices
      // alone.
      state.selectedStationCategoriesData.inProgress = false;
    })
    .addCase(logoutUser, initialState);
});
