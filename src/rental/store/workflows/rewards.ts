/*
 * Finds the stations that reward the return of the held vehicle. The first saga refreshes the held
 * rental, then asks for the stations of the vehicle's branch or clears the stored ones. The second
 * answers that request: it keeps the stations that the vehicle lists and stores them with the
 * vehicle's id.
 */
import { call, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { REWARDED } from '@/core/constants';
import { getRewardStationsByBranchIdApi } from '@/core/endpoints/rentals';
import { setError } from '@/core/store/actions';
import {
  clearRewardStations,
  getRewardStationsByBranchId,
  getRewardStationsByBranchIdFail,
  getRewardStationsByBranchIdSuccess,
} from '@/map/store/actions';
import { selectRental } from '@/map/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';
import { getActiveRental$ } from './activeRental';

/** Loads the stations where returning the held vehicle earns a reward. */
export function* checkRewardStations$() {
  if (!(yield* select(isAuthorized))) return;
  // The call waits until the refresh is done, so the select below reads the rental that it leaves.
  yield* call(getActiveRental$);
  const rental = yield* select(selectRental);
  if (!rental) return;
  const { rewardStationIds = [], benefits = [], branchId, id } = rental.vehicle ?? {};
  // An empty list counts as no reward: its length 0 is falsy, and the stored stations are cleared.
  if (benefits.includes(REWARDED) && rewardStationIds.length && branchId && id) {
    yield* put(
      getRewardStationsByBranchId({ branchId, vehicleId: id, stations: rewardStationIds }),
    );
  } else yield* put(clearRewardStations());
}

export function* getRewardStationsByBranchId$({
  payload,
}: ReturnType<typeof getRewardStationsByBranchId>) {
  const { branchId, vehicleId, stations } = payload;
  try {
    const all = listOf(yield* call(getRewardStationsByBranchIdApi, { branchId }));
    // For listed ids 4 and 9, a branch with stations 3, 4 and 9 leaves 4 and 9. The comparison is
    // strict, so a text '4' wouldn't match the number 4.
    const rewardStations = all.filter(({ id }) => stations.includes(id));
    yield* put(getRewardStationsByBranchIdSuccess({ rewardStations, vehicleId }));
  } catch (error) {
    yield* put(setError({ error, action: getRewardStationsByBranchIdFail }));
  }
}
