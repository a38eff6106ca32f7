import { put, select } from 'typed-redux-saga';
import { FREE_FLOATING } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { setModeApp } from '@/map/store/actions';

/** The mode in which the tenant's map opens. */
export function* chooseAppMode$() {
  const { booking, properties } = yield* select(selectBooking);
  yield* put(setModeApp((booking && properties.default) || FREE_FLOATING));
}
