import { createReducer } from '@reduxjs/toolkit';
import { logoutUser } from '../../core/store/actions';
import * as actions from './actions';
import { initialState } from './state';

export const verificationReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(logoutUser, initialState)
    .addCase(actions.uploadFileFail, (state, { payload }) => {
      Object.assign(state.uploadFile, { inProgress: false, errors: payload });
    })
    .addCase(actions.takePhoto, (state) => {
      state.takePhoto.inProgress = true;
    })
    .addCase(actions.takePhotoSuccess, (state, { payload }) => {
      state.takePhoto = { inProgress: false, errors: {}, file: payload ?? {} };
    })
    .addCase(actions.takePhotoFail, (state, { payload }) => {
      Object.assign(state.takePhoto, { inProgress: false, errors: payload });
    })
    .addCase(actions.cancelTakePhoto, (state) => {
      state.takePhoto.inProgress = false;
    })
    .addCase(actions.submitFeedback, (state) => {
      state.submitFeedback.inProgress = true;
    })
    .addCase(actions.submitFeedbackSuccess, (state, { payload }) => {
      state.submitFeedback = { inProgress: false, errors: {}, feedback: payload };
    })
    .addCase(actions.submitFeedbackFail, (state, { payload }) => {
      Object.assign(state.submitFeedback, { inProgress: false, errors: payload });
    });
});
