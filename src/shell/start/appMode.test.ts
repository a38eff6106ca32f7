/*
 * Runs the saga without a store, on a fresh state and with a mock for `dispatch`, and checks that
 * it sets exactly one mode for each kind of operator.
 */
import { runSaga } from 'redux-saga';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { setModeApp } from '@/map/store/actions';
import { freshState } from '@/testing/state';
import { chooseAppMode$ } from './appMode';

test.each([
  ['both', STATION_BASED, true, true, STATION_BASED],
  ['both, and opens in an unknown one', 'BOTH', true, true, FREE_FLOATING],
  ['no stations', STATION_BASED, false, true, FREE_FLOATING],
  ['only stations', FREE_FLOATING, true, false, STATION_BASED],
])('the map of an operator that has %s', (_, preferred, booking, freeFloating, mode) => {
  const state = freshState();
  Object.assign(state.auth.settings.booking, { booking, freeFloating });
  // `BOTH` is no mode that the map can have, so the saga passes over it and takes free floating,
  // its next candidate.
  state.auth.settings.booking.properties.default = preferred;
  const dispatch = jest.fn();
  runSaga({ getState: () => state, dispatch }, chooseAppMode$);
  expect(dispatch.mock.calls).toEqual([[setModeApp(mode)]]);
});
