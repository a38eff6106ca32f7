/*
 * Loads what hangs on the closest branch as soon as a look-up reports a new one: the promotion
 * branch and filter categories for everybody, and wallet data and the balance for a signed-in
 * rider. Both listeners share the id of the branch last loaded. The first compares with it and
 * sets it, the one for sign-out clears it.
 */
import { fork, put, select } from 'typed-redux-saga';
import { selectNavigation, selectSettings } from '@/core/settings/selectors';
import { logoutUser } from '@/core/store/actions';
import { every } from '@/core/store/listeners';
import { getPromotionBranch } from '@/map/store/actions';
import { getFilterCategories$ } from '@/map/store/workflows/vehicles';
import { checkIsUserInRoamingSuccess } from '@/signin/store/actions';
import { isAuthorized, selectClosestBranchId } from '@/signin/store/selectors';
import { getBranchBalanceInfo$ } from '@/signin/store/workflows/customer';
import { getPackages, getRidePasses, getSubscriptions } from '@/wallet/store/actions';

/** Loads that depend on the closest branch, whenever it becomes known or changes. */
export function* closestBranchSagas() {
  let loadedId: number | null = null;
  yield* every(checkIsUserInRoamingSuccess, function* () {
    const branchId = yield* select(selectClosestBranchId);
    // With 7 loaded, another 7 ends here and 9 goes on. A missing id ends here too and leaves 7
    // remembered.
    if (!branchId || branchId === loadedId) return;
    // Set before the loads begin, so a repeated answer that arrives during them is turned away.
    loadedId = branchId;
    yield* put(getPromotionBranch());
    yield* fork(getFilterCategories$);
    // During a start the rider signs in after this, and their data is loaded then.
    if (!(yield* select(isAuthorized))) return;
    yield* put(getPackages());
    if ((yield* select(selectNavigation)).ridePasses) yield* put(getRidePasses());
    if ((yield* select(selectSettings)).subscriptions.active) yield* put(getSubscriptions());
    yield* getBranchBalanceInfo$();
  });
  yield* every(logoutUser, function* () {
    // Without this, the next rider to sign in at the same branch would get no packages or balance
    // from here.
    loadedId = null;
  });
}
