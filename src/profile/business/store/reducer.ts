/*
 * Holds the rider's group lists and the progress of loading, creating, joining and deleting.
 * Successful writes change the lists at once, and the workflows for joining, leaving and deleting
 * then request a reload that replaces them. Leaving has no progress of its own here: only
 * `removeMembership` shows in the state.
 */
import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, failed, idle, idleWith } from '@/core/store/operation';
import * as actions from './actions';
import { initialState } from './state';

export const businessReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(logoutUser, initialState)
    .addCase(actions.cancelBusinessSuccess, initialState)
    .addCase(actions.getAllBusinesses, begin('getAllBusinesses'))
    .addCase(actions.getAllBusinessesSuccess, (state, { payload }) => {
      // `isKnown` becomes true even if all three lists are empty. That tells "has no groups" from
      // "not loaded yet", on which `selectIsPayerUnknown` relies.
      state.getAllBusinesses = { ...idle(), ...payload, isKnown: true };
    })
    .addCase(actions.getAllBusinessesFail, fail('getAllBusinesses'))
    .addCase(actions.createBusiness, begin('createBusiness'))
    .addCase(actions.createBusinessSuccess, (state, { payload }) => {
      // Replaces the list instead of adding to it, so `selectBusiness`, which reads the first
      // entry, returns the new group at once.
      state.getAllBusinesses.businesses = [payload];
      state.createBusiness = idleWith({ business: payload });
    })
    .addCase(actions.createBusinessFail, fail('createBusiness'))
    .addCase(actions.joinBusiness, (state) => {
      state.joinBusiness = { inProgress: true, errors: {} };
    })
    .addCase(actions.joinBusinessSuccess, (state) => {
      state.joinBusiness = idle();
    })
    .addCase(actions.joinBusinessFail, (state, { payload }) => {
      state.joinBusiness = failed(payload);
    })
    .addCase(actions.removeMembership, ({ getAllBusinesses: lists }, { payload }) => {
      lists.memberships = lists.memberships.filter(({ code }) => code !== payload.code);
    })
    .addCase(actions.deleteBusiness, (state) => {
      state.deleteBusiness = { inProgress: true, errors: {} };
    })
    .addCase(actions.removeBusiness, (state, { payload }) => {
      const lists = state.getAllBusinesses;
      // An id that isn't in the list changes nothing there, and the deletion still counts as
      // finished.
      lists.businesses = lists.businesses.filter(({ id }) => id !== payload.id);
      state.deleteBusiness = idle();
    })
    .addCase(actions.deleteBusinessFail, (state, { payload }) => {
      state.deleteBusiness = failed(payload);
    })
    .addCase(actions.setAwaitsFirstSource, (state, { payload }) => {
      state.awaitsFirstSource = payload;
    });
});
