import type { Store } from '@reduxjs/toolkit';
import { isElsewhere, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { begunIn, isNamedBy, selectIsRiding, selectVehicleList } from '../store/selectors';
import { findBeyondMap } from './findBeyondMap';
import { type LinkedVehicle, selectOwnVehicle } from './operations';

interface Outcome {
  /**
   * The vehicle is there, `found` if the map's own list may lack it, or a ride that has come meanwhile keeps the rider
   * from it.
   */
  goOn(found?: Vehicle): void;
  /** Time is up, or the rider has gone on to something else. */
  givenUp(): void;
}

/**
 * Waits until the map or the backend has found a link's vehicle, and the app knows the rider. What lay over the map
 * before the link makes way for it, but the rider's next choice ends the waiting. So does the function that this gives
 * back.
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
  let found: Vehicle | undefined;
  const goOn = endWith(() => outcome.goOn(found));
  const giveUp = endWith(outcome.givenUp);
  let isWaiting = true;
  let begun = begunIn(getState());
  function look() {
    const state = getState();
    const before = begun;
    begun = begunIn(state);
    if (begun.some((choice, place) => choice && choice !== before[place])) return giveUp();
    // At a start the rider's own vehicle comes with their rentals.
    const isHeld = selectIsRiding(state) || selectOwnVehicle(state, vehicle) !== undefined;
    const isFound = found !== undefined || selectVehicleList(state).some(isNamedBy(vehicle));
    const isDecided = isHeld || (isFound && !selectIsCustomerAwaited(state));
    if (isDecided && !isElsewhere('Map')) goOn();
  }
  const timer = setTimeout(giveUp, LONGEST_LINK_WAIT);
  const unsubscribe = subscribe(look);
  findBeyondMap(getState(), vehicle)
    .then((answer) => {
      found = answer;
      if (isWaiting) look();
    })
    // The map may find it all the same.
    .catch(() => {});
  function stop() {
    isWaiting = false;
    clearTimeout(timer);
    unsubscribe();
  }
  return stop;
}
