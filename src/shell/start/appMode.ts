import { put, select } from 'typed-redux-saga';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { setModeApp } from '@/map/store/actions';
import { selectHasMode } from '@/map/store/selectors';

/** Chooses the tenant's default mode for the map, or the other one if the tenant has only that. */
export function* chooseAppMode$() {
  const { properties } = yield* select(selectBooking);
  const state = yield* select();
  const modes = [properties.default, FREE_FLOATING, STATION_BASED];
  yield* put(setModeApp(modes.find((mode) => selectHasMode(state, mode)) ?? FREE_FLOATING));
}
