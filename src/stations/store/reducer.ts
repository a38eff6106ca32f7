import { createReducer } from '@reduxjs/toolkit';
import { FREE_FLOATING } from '@/core/constants';
import { logoutUser } from '@/core/store/actions';
import { failed, idle } from '@/core/store/operation';
import { openSharingModal, setModeApp } from '@/map/store/actions';
import { keepEqual } from '@/map/store/cases/operation';
import * as actions from './actions';
import { initialState } from './state';

export const dockingReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.getDockingStations, (state) => {
      state.getDockingStations.inProgress = true;
    })
    .addCase(actions.getDockingStationsSuccess, (state, { payload }) => {
      const dockingStations = keepEqual(state.getDockingStations.dockingStations, payload);
      state.getDockingStations = { ...idle(), dockingStations };
      const selected = state.selectedDockingStation;
      if (!selected) return;
      // The open sheet shows the latest counts, or closes with its station.
      const fresh = dockingStations.find(({ id }) => id === selected.id) ?? null;
      state.selectedDockingStation = keepEqual(state.selectedDockingStation, fresh);
    })
    .addCase(actions.getDockingStationsFail, (state, { payload }) => {
      Object.assign(state.getDockingStations, failed(payload));
    })
    .addCase(actions.setSelectedDockingStation, (state, { payload }) => {
      state.selectedDockingStation = payload;
    })
    // Whatever has opened a vehicle's sheet, a pin or a link: it would wait behind the dock's.
    .addCase(openSharingModal, (state, { payload: isOpen }) => {
      if (isOpen) state.selectedDockingStation = null;
    })
    // The other modes show no docks, and have sheets of their own.
    .addCase(setModeApp, (state, { payload }) => {
      if (payload !== FREE_FLOATING) state.selectedDockingStation = null;
    });

  builder
    .addCase(actions.getStationCategoryData, (state) => {
      state.selectedStationCategoriesData.inProgress = true;
    })
    .addCase(actions.getStationCategoryDataSuccess, (state, { payload: categoriesData }) => {
      state.selectedStationCategoriesData = { ...idle(), categoriesData };
    })
    .addCase(actions.getStationCategoryDataFail, (state, { payload }) => {
      Object.assign(state.selectedStationCategoriesData, failed(payload));
    })
    .addCase(actions.getStationCategoryDataDone, (state) => {
      state.selectedStationCategoriesData.inProgress = false;
    })
    .addCase(logoutUser, initialState);
});
