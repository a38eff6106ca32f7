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

/** What hangs on the closest branch is loaded whenever that becomes known, or is another one. */
export function* closestBranchSagas() {
  let loadedId: number | null = null;
  yield* every(checkIsUserInRoamingSuccess, function* () {
    const branchId = yield* select(selectClosestBranchId);
    if (!branchId || branchId === loadedId) return;
    loadedId = branchId;
    yield* put(getPromotionBranch());
    yield* fork(getFilterCategories$);
    // A start signs the rider in after this, and then loads what is theirs.
    if (!(yield* select(isAuthorized))) return;
    yield* put(getPackages());
    if ((yield* select(selectNavigation)).ridePasses) yield* put(getRidePasses());
    if ((yield* select(selectSettings)).subscriptions.active) yield* put(getSubscriptions());
    yield* getBranchBalanceInfo$();
  });
  yield* every(logoutUser, function* () {
    loadedId = null;
  });
}
