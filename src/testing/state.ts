import type { Rental } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { getActiveRentalSuccess } from '@/map/store/actions';
import { rootReducer } from '@/shell/rootReducer';

/** The state of an app that has just started, for the test to change. */
export const freshState = (): RootState =>
  structuredClone(rootReducer(undefined, { type: 'start' }));

/** Gives the rider these rentals. */
export function hold(state: RootState, ...rentals: Partial<Rental>[]) {
  const action = getActiveRentalSuccess(rentals as Rental[]);
  const { map } = rootReducer(structuredClone(state), action);
  Object.assign(state.map, structuredClone(map));
}
