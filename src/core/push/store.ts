import { createReducer } from '@reduxjs/toolkit';
import { call, put } from 'typed-redux-saga';
import { postOneSignalTokenApi } from '../endpoints/configuration';
import {
  logoutUser,
  postOneSignalToken,
  postOneSignalTokenFail,
  postOneSignalTokenSuccess,
  setError,
} from '../store/actions';
import { latest } from '../store/listeners';

const initialState = () => ({
  postOneSignalToken: { oneSignal: {} as unknown, errors: {} as unknown, inProgress: false },
  oneSignalToken: '',
});

declare module '../store/state' {
  interface RootState {
    oneSignal: ReturnType<typeof initialState>;
  }
}

export const oneSignalReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(postOneSignalToken, (state) => {
      state.postOneSignalToken.inProgress = true;
    })
    .addCase(postOneSignalTokenSuccess, (state, { payload }) => {
      state.postOneSignalToken = { oneSignal: payload, errors: {}, inProgress: false };
    })
    .addCase(postOneSignalTokenFail, (state, { payload }) => {
      state.postOneSignalToken.inProgress = false;
      state.postOneSignalToken.errors = payload;
    })
    .addCase(logoutUser, initialState),
);

export function* postOneSignalToken$({ payload }: ReturnType<typeof postOneSignalToken>) {
  try {
    const answer = yield* call(postOneSignalTokenApi, payload);
    yield* put(postOneSignalTokenSuccess(answer.data));
  } catch (error) {
    yield* put(setError({ error, action: postOneSignalTokenFail }));
  }
}

export function* oneSignalSagas() {
  yield* latest(postOneSignalToken, postOneSignalToken$);
}
