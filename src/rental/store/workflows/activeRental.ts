import { call, put, select } from 'typed-redux-saga';
import { listOf } from '../../../core/client/answers';
import { getActiveRentalApi, getRentalAdditionsApi } from '../../../core/endpoints/rentals';
import type { Rental } from '../../../core/records/rental';
import { setError, setNetworkRequestError } from '../../../core/store/actions';
import {
  getActiveRentalFail,
  getActiveRentalSuccess,
  type getRentalAdditions,
  getRentalAdditionsFail,
  getRentalAdditionsSuccess,
} from '../../../map/store/actions';
import {
  selectActiveRental,
  selectRental,
  selectSelectedVehicleBranchId,
} from '../../../map/store/selectors';
import type { HeldRental } from '../../../map/store/state';
import { getIntersectableBranches$ } from '../../../map/store/workflows/branches';

/** The station where a ride has to end is known to the app alone: a fresh record of the same vehicle keeps it. */
export function keepEndStation(held: HeldRental, [first, ...others]: Rental[]): Rental[] {
  if (!first) return [];
  const vehicle = held?.vehicle;
  if (!vehicle?.endStation || vehicle.id !== first.vehicle?.id) return [first, ...others];
  const endStation = vehicle.endStation;
  return [{ ...first, vehicle: { ...first.vehicle, endStation } }, ...others];
}

/** The rider's reservations and rides as the backend sees them. */
export function* getActiveRental$() {
  try {
    const known = yield* select(selectActiveRental);
    const rentals = listOf(yield* call(getActiveRentalApi));
    const branchId = rentals[0]?.branchId;
    if (!known?.id && branchId && branchId !== (yield* select(selectSelectedVehicleBranchId))) {
      yield* getIntersectableBranches$(branchId);
    }
    const held = yield* select(selectRental);
    yield* put(getActiveRentalSuccess(keepEndStation(held, rentals)));
  } catch (error) {
    if (!error) yield* put(setNetworkRequestError(true));
    yield* put(setError({ error, action: getActiveRentalFail }));
  }
}

export function* getRentalAdditions$({ payload }: ReturnType<typeof getRentalAdditions>) {
  try {
    const additions = listOf(yield* call(getRentalAdditionsApi, payload));
    yield* put(getRentalAdditionsSuccess(additions));
  } catch (error) {
    yield* put(setError({ error, action: getRentalAdditionsFail }));
  }
}
