import { put, select } from 'typed-redux-saga';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { setModeApp } from '@/map/store/actions';
import { selectHasMode } from '@/map/store/selectors';

/** The map opens in the tenant's default mode, or in the one that it has. */
export function* chooseAppMode$() {
  const { properties } = yield* select(selectBooking);
  const state = yield* select();
  const modes = [properties.default, FREE_FLOATING, STATION_BASED];
  yield* put(setModeApp(modes.find((mode) => selectHasMode(state, mode)) ?? FREE_FLOATING));
}
