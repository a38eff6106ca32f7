/*
 * Sends a device id to the backend and tracks the request in the `oneSignal` state. The action
 * reaches both the reducer, which marks the request as begun, and the saga, whose success action
 * brings the answer back to the reducer.
 */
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
import { begin, fail, idleWith } from '../store/operation';

/**
 * A function, so that it can also be the logout case: the fresh object it returns replaces the
 * whole slice.
 */
const initialState = () => ({
  postOneSignalToken: idleWith({ oneSignal: {} as unknown }),
  oneSignalToken: '',
});

declare module '../store/state' {
  interface RootState {
    oneSignal: ReturnType<typeof initialState>;
  }
}

export const oneSignalReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(postOneSignalToken, begin('postOneSignalToken'))
    .addCase(postOneSignalTokenSuccess, (state, { payload }) => {
      state.postOneSignalToken = idleWith({ oneSignal: payload });
    })
    .addCase(postOneSignalTokenFail, fail('postOneSignalToken'))
    .addCase(logoutUser, initialState),
);

export function* postOneSignalToken$({ payload }: ReturnType<typeof postOneSignalToken>) {
  try {
    const answer = yield* call(postOneSignalTokenApi, payload);
    yield* put(postOneSignalTokenSuccess(answer.data));
  } catch (error) {
    // The fail action isn't put here but handed to `setError` with the error.
    yield* put(setError({ error, action: postOneSignalTokenFail }));
  }
}

export function* oneSignalSagas() {
  yield* latest(postOneSignalToken, postOneSignalToken$);
}
