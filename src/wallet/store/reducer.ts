import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { getPackages, getPackagesFail, getPackagesSuccess } from './actions';
import { initialState } from './state';

export const packagesReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(getPackages, (state) => {
      state.getPackages.inProgress = true;
    })
    .addCase(getPackagesSuccess, (state, { payload }) => {
      state.getPackages = {
        packages: payload,
        errors: {},
        inProgress: false,
        packagesFetched: true,
      };
    })
    .addCase(getPackagesFail, (state, { payload }) => {
      Object.assign(state.getPackages, {
        errors: payload,
        inProgress: false,
        packagesFetched: true,
      });
    })
    .addCase(logoutUser, initialState);
});
