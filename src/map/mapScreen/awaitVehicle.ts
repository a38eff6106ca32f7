import type { Store } from '@reduxjs/toolkit';
import { isElsewhere, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { selectIsMapIdle, selectVehicleList } from '../store/selectors';
import { isLinked, type LinkedVehicle, selectOwnVehicle } from './operations';

interface Outcome {
  found(): void;
  /** Time is up, or the rider has gone on to something else. */
  givenUp(): void;
}

/**
 * Waits until the map knows a link's vehicle, and the app the rider. What had to wait opens only over an idle
 * map: the rider's next choice there ends the waiting. So does the function that this gives back.
 */
export function awaitVehicle(
  { getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>,
  vehicle: LinkedVehicle,
  outcome: Outcome,
): () => void {
  const endWith = (tell: () => void) => () => {
    stop();
    tell();
  };
  const open = endWith(outcome.found);
  const giveUp = endWith(outcome.givenUp);
  const timer = setTimeout(giveUp, LONGEST_LINK_WAIT);
  const unsubscribe = subscribe(() => {
    const state = getState();
    // At a start the rider's own vehicle comes with their rentals.
    const isOwn = selectOwnVehicle(state, vehicle) !== undefined;
    if (!isOwn && !selectIsMapIdle(state)) return giveUp();
    const isListed = selectVehicleList(state).some(isLinked(vehicle));
    const isKnown = isOwn || (isListed && !selectIsCustomerAwaited(state));
    if (isKnown && !isElsewhere('Map')) open();
  });
  function stop() {
    clearTimeout(timer);
    unsubscribe();
  }
  return stop;
}
