/*
 * Loads the credit packages and ride passes of the closest branch and keeps them in step with it.
 * Both loaders first call `followClosestBranch$`, which the membership workflow uses too, and only
 * then read the store, since a change of branch empties the lists there. Both end by reporting the
 * list, even when it was not fetched.
 */
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import {
  getConstraintVouchersApi,
  getPackagesApi,
  getRidePassesApi,
} from '@/core/endpoints/wallet';
import type { Package } from '@/core/records/wallet';
import { setError } from '@/core/store/actions';
import { findClosestBranchId$ } from '@/signin/store/workflows/closestBranch';
import {
  type getPackages,
  getPackagesFail,
  getPackagesSuccess,
  getRidePassesFail,
  getRidePassesSuccess,
  setPackagesBranch,
} from '../actions';
import { joinRidePasses } from '../ridePasses';
import { selectPackages, selectPackagesBranchId, selectRidePasses } from '../selectors';

/** Sets and returns the closest branch. Another branch's lists are dropped, because their prices may differ. */
export function* followClosestBranch$() {
  const branchId = yield* findClosestBranchId$();
  // An unknown branch leaves the held lists alone, and so does an unchanged one.
  if (branchId && branchId !== (yield* select(selectPackagesBranchId))) {
    yield* put(setPackagesBranch(branchId));
  }
  return branchId;
}

/** Returns the credit packages of the closest branch. Loads them only if there are none yet, or if asked to. */
export function* getPackages$(action?: ReturnType<typeof getPackages>): SagaGenerator<Package[]> {
  try {
    const packagesBranchId = yield* followClosestBranch$();
    let packages = yield* select(selectPackages);
    if (packagesBranchId && (packages.length === 0 || action?.payload?.forceReload)) {
      packages = listOf(yield* call(getPackagesApi, { packagesBranchId }));
      // The branch may change while the request is waiting. If it was sent for branch A and the
      // store now has B, A's packages are discarded and the workflow starts again, without the
      // forced reload.
      const hasMovedOn = packagesBranchId !== (yield* select(selectPackagesBranchId));
      if (hasMovedOn) return yield* getPackages$();
    }
    yield* put(getPackagesSuccess(packages));
    return packages;
  } catch (error) {
    yield* put(setError({ error, action: getPackagesFail }));
    // Read afresh, because the lists may have been dropped since the start.
    return yield* select(selectPackages);
  }
}

export function* getRidePasses$() {
  try {
    const branchId = yield* followClosestBranch$();
    let ridePasses = yield* select(selectRidePasses);
    if (branchId) {
      const passes = listOf(yield* call(getRidePassesApi, { branchId }));
      ridePasses = joinRidePasses(passes, listOf(yield* call(getConstraintVouchersApi)));
    }
    yield* put(getRidePassesSuccess(ridePasses));
  } catch (error) {
    yield* put(setError({ error, action: getRidePassesFail }));
  }
}
