import { call, put, select } from 'typed-redux-saga';
import { isRefusal, listOf } from '@/core/client/answers';
import type { Asker } from '@/core/client/errorStep';
import {
  getBranchApi,
  getIntersectableBranchesApi,
  getPromotionBranchApi,
} from '@/core/endpoints/map';
import { selectPackageSettings } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { selectClosestBranch } from '@/signin/store/selectors';
import {
  getBranchFail,
  getBranchSuccess,
  getIntersectableBranchesFail,
  getIntersectableBranchesSuccess,
  getPromotionBranchFail,
  getPromotionBranchSuccess,
} from '../actions';
import { selectRental, selectSelectedVehicle, selectSelectedVehicleBranchId } from '../selectors';

export function* getBranch$(asker?: Asker) {
  try {
    yield* put(getBranchSuccess(listOf(yield* call(getBranchApi, asker))));
  } catch (error) {
    yield* put(setError({ error, action: getBranchFail }));
  }
}

/** Discount and surcharge zones of the rider's closest branch. */
export function* getPromotionBranch$() {
  try {
    const branch = yield* select(selectClosestBranch);
    const { promotionBranchId } = yield* select(selectPackageSettings);
    const branchId = (branch ? branch.id : null) || promotionBranchId;
    const zones = yield* call(getPromotionBranchApi, { promotionBranchId: branchId });
    yield* put(getPromotionBranchSuccess(listOf(zones)));
  } catch (error) {
    yield* put(setError({ error, action: getPromotionBranchFail }));
  }
}

/** Loads the branches that the selected vehicle may enter, else those of the held one. */
export function* getIntersectableBranches$() {
  const selected = yield* select(selectSelectedVehicle);
  const vehicle = selected.id ? selected : yield* select(selectRental);
  const branchId = vehicle?.branchId ?? null;
  if (branchId === (yield* select(selectSelectedVehicleBranchId))) return;
  try {
    const answer = branchId ? yield* call(getIntersectableBranchesApi, branchId) : undefined;
    // Without a body there are none.
    const intersectableBranches = answer?.data ? listOf(answer) : [];
    yield* put(getIntersectableBranchesSuccess({ intersectableBranches, branchId }));
  } catch (error) {
    yield* put(setError({ error, action: getIntersectableBranchesFail }));
    // A refusal counts as an answer; otherwise each new list of rentals would make the app ask again.
    if (isRefusal(error)) {
      yield* put(getIntersectableBranchesSuccess({ intersectableBranches: [], branchId }));
    }
  }
}
