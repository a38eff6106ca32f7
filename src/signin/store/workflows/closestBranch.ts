import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import type { Response } from '@/core/client/network';
import { getBranchResolverApi } from '@/core/endpoints/configuration';
import type { BranchResolution } from '@/core/records/branch';
import { setError } from '@/core/store/actions';
import { checkIsUserInRoamingFail, checkIsUserInRoamingSuccess } from '../actions';
import {
  isAuthorized,
  selectClosestBranch,
  selectClosestBranchId,
  selectRoaming,
} from '../selectors';

/** Finds the closest branch, and whether the rider is roaming: in the area of another branch than their home's. */
export function* checkIsUserInRoaming$(isRiderSignedIn = false) {
  try {
    const answer = yield* call(getBranchResolverApi);
    // Without a body or a branch none is near. One that is known stays, because the rider's credit belongs to it.
    if (!answer.data && (yield* select(selectRoaming)).isRoamingAnswered) return;
    // The request was sent while signed out, and a rider has signed in since: only an answer for them counts.
    if (!isRiderSignedIn && (yield* select(isAuthorized))) return;
    const {
      firstBranchHomeBillableBranch = true,
      mapPosition,
      branches,
    } = answer.data ? recordOf(answer as Response<BranchResolution>) : {};
    const known = isRiderSignedIn && (yield* select(selectClosestBranch));
    yield* put(
      checkIsUserInRoamingSuccess({
        isUserInRoaming: isRiderSignedIn && !firstBranchHomeBillableBranch,
        firstBillableBranchMapPosition: mapPosition ?? null,
        closestBranch: branches?.[0] ?? (known && known.id !== null && known),
      }),
    );
  } catch (error) {
    yield* put(setError({ error, action: checkIsUserInRoamingFail }));
  }
}

/**
 * For loads that need the closest branch: loads it first if it is not known, and throws when that fails. Undefined when
 * there is no branch.
 */
export function* findClosestBranchId$() {
  if (!(yield* select(selectClosestBranchId))) {
    yield* call(checkIsUserInRoaming$, yield* select(isAuthorized));
  }
  const { isRoamingAnswered, errors } = yield* select(selectRoaming);
  if (!isRoamingAnswered) throw errors;
  return (yield* select(selectClosestBranchId)) ?? undefined;
}
