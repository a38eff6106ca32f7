/*
 * Keeps the progress, errors and results of the profile's remote operations. The start of an
 * operation marks it as running, and its success or failure settles it. Documents need more: their
 * names move from `underWay` to `sent`, and each newly loaded or edited customer record can empty
 * that list again.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, failed, idle, idleWith } from '@/core/store/operation';
import { editCustomerSuccess, getCustomerSuccess } from '@/signin/store/actions';
import * as actions from './actions';
import { initialState } from './state';

/**
 * `initialState` is a function, so it serves both as the lazy initial state and as the reducer for
 * logout, where its fresh object replaces the whole slice.
 */
export const verificationReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(logoutUser, initialState)
    .addCase(actions.initVerification, (state) => {
      // Replaces the entry, so an earlier answer isn't shown while a new one is awaited.
      state.verificationMethod = { inProgress: true, errors: {}, response: null };
    })
    .addCase(actions.initVerificationSuccess, (state, { payload }) => {
      state.verificationMethod = idleWith({ response: payload });
    })
    .addCase(actions.initVerificationFail, (state, { payload }) => {
      state.verificationMethod = { ...failed(payload), response: null };
    })
    .addCase(actions.uploadFile, (state, { payload }) => {
      // The success takes the name from here, not from its own payload.
      state.documents.underWay = payload.photoName;
      state.uploadFile.inProgress = true;
    })
    .addCase(actions.uploadFileSuccess, (state, { payload }) => {
      state.uploadFile = idleWith({ file: payload });
      const { underWay, sent } = state.documents;
      // With `sent` at ['LICENCE'] and 'ADDRESS' under way, the list becomes ['LICENCE',
      // 'ADDRESS']. A name sent twice is listed twice.
      Object.assign(state.documents, {
        underWay: undefined,
        sent: underWay ? [...sent, underWay] : sent,
      });
    })
    .addCase(actions.uploadFileFail, (state, { payload }) => {
      Object.assign(state.uploadFile, failed(payload));
      state.documents.underWay = undefined;
    })
    .addCase(actions.takePhoto, begin('takePhoto'))
    .addCase(actions.takePhotoSuccess, (state, { payload }) => {
      state.takePhoto = { ...idle(), file: payload ?? {} };
    })
    .addCase(actions.takePhotoFail, fail('takePhoto'))
    .addCase(actions.cancelTakePhoto, (state) => {
      // Only the progress ends; a file from an earlier upload stays.
      state.takePhoto.inProgress = false;
    })
    .addCase(actions.submitFeedback, begin('submitFeedback'))
    .addCase(actions.submitFeedbackSuccess, (state, { payload }) => {
      state.submitFeedback = idleWith({ feedback: payload });
    })
    .addCase(actions.submitFeedbackFail, fail('submitFeedback'))
    // The record has one state for all documents together. When they are asked for again, none of them counts as sent.
    .addMatcher(isAnyOf(getCustomerSuccess, editCustomerSuccess), ({ documents }, { payload }) => {
      const areAllIn = payload.manualVerificationState === 'PROCESSING';
      // Only the step out of `PROCESSING` empties the list. An edit saved between two uploads
      // finds `areAllIn` false and keeps the names.
      if (documents.areAllIn && !areAllIn) documents.sent = [];
      documents.areAllIn = areAllIn;
    });
});
