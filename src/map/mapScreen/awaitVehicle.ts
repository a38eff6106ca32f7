import type { Store } from '@reduxjs/toolkit';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { isNamedBy, selectIsRiding, selectVehicleList } from '../store/selectors';
import { awaitOnMap } from './awaitOnMap';
import { findBeyondMap } from './findBeyondMap';
import { type LinkedVehicle, selectOwnVehicle } from './operations';

interface Outcome {
  /**
   * The vehicle is there, `found` if the map's own list may lack it, or a ride that has come meanwhile keeps the rider
   * from it.
   */
  goOn(found?: Vehicle): void;
  givenUp(): void;
}

/**
 * Waits until the map or the backend has found a link's vehicle, and the app knows the rider. The function that this
 * gives back ends the waiting.
 */
export function awaitVehicle(
  store: Pick<Store<RootState>, 'getState' | 'subscribe'>,
  vehicle: LinkedVehicle,
  { goOn, givenUp }: Outcome,
): () => void {
  let found: Vehicle | undefined;
  function isDecided(state: RootState) {
    // At a start the rider's own vehicle comes with their rentals.
    const isHeld = selectIsRiding(state) || selectOwnVehicle(state, vehicle) !== undefined;
    const isFound = found !== undefined || selectVehicleList(state).some(isNamedBy(vehicle));
    return isHeld || (isFound && !selectIsCustomerAwaited(state));
  }
  const { look, stop } = awaitOnMap(store, isDecided, { goOn: () => goOn(found), givenUp });
  findBeyondMap(store.getState(), vehicle)
    .then((answer) => {
      found = answer;
      look();
    })
    // The map may find it all the same.
    .catch(() => {});
  return stop;
}
