import type { Store } from '@reduxjs/toolkit';
import { isElsewhere, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { begunIn, selectIsRiding, selectVehicleList } from '../store/selectors';
import { isLinked, type LinkedVehicle, selectOwnVehicle } from './operations';

interface Outcome {
  /** The vehicle is there, or a ride that has come meanwhile keeps the rider from it. */
  goOn(): void;
  /** Time is up, or the rider has gone on to something else. */
  givenUp(): void;
}

/**
 * Waits until the map knows a link's vehicle, and the app the rider. What lay over the map before the link makes
 * way for it, but the rider's next choice ends the waiting. So does the function that this gives back.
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
  const goOn = endWith(outcome.goOn);
  const giveUp = endWith(outcome.givenUp);
  let begun = begunIn(getState());
  const timer = setTimeout(giveUp, LONGEST_LINK_WAIT);
  const unsubscribe = subscribe(() => {
    const state = getState();
    const before = begun;
    begun = begunIn(state);
    if (begun.some((choice, place) => choice && choice !== before[place])) return giveUp();
    // At a start the rider's own vehicle comes with their rentals.
    const isHeld = selectIsRiding(state) || selectOwnVehicle(state, vehicle) !== undefined;
    const isListed = selectVehicleList(state).some(isLinked(vehicle));
    const isDecided = isHeld || (isListed && !selectIsCustomerAwaited(state));
    if (isDecided && !isElsewhere('Map')) goOn();
  });
  function stop() {
    clearTimeout(timer);
    unsubscribe();
  }
  return stop;
}
