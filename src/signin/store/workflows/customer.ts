import { all, call, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import type { Response } from '@/core/client/network';
import {
  getBranchBalanceApi,
  getBranchResolverApi,
  getTutorialsApi,
} from '@/core/endpoints/configuration';
import { getCustomerApi } from '@/core/endpoints/customer';
import type { BranchResolution } from '@/core/records/branch';
import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { setError } from '@/core/store/actions';
import { setReportedRider } from '@/core/telemetry/errorReporter';
import { getBranch$, getPromotionBranch$ } from '@/map/store/workflows/branches';
import { getVehiclesCategories$ } from '@/map/store/workflows/vehicles';
import { getActiveRental$ } from '@/rental/store/workflows/activeRental';
import {
  checkIsUserInRoamingFail,
  checkIsUserInRoamingSuccess,
  getBranchBalanceInfoFail,
  getBranchBalanceInfoSuccess,
  getCustomerFail,
  getCustomerSuccess,
  getTutorialsFail,
  getTutorialsSuccess,
} from '../actions';
import {
  isAuthorized,
  selectClosestBranchId,
  selectCustomer,
  selectIsCustomerOutdated,
} from '../selectors';

/** The rider's record and then their balances; a loaded record is fetched again only when asked for. */
export function* getCustomer$() {
  try {
    const held = yield* select(selectCustomer);
    const isLoaded = held.referralCode && !(yield* select(selectIsCustomerOutdated));
    const customer = isLoaded ? held : recordOf(yield* call(getCustomerApi));
    setReportedRider(customer);
    yield* put(getCustomerSuccess(customer));
    yield* getBranchBalanceInfo$();
  } catch (error) {
    yield* put(setError({ error, action: getCustomerFail }));
  }
}

export function* getBranchBalanceInfo$() {
  try {
    const branchId = yield* select(selectClosestBranchId);
    if (!branchId) return;
    const balances = listOf(yield* call(getBranchBalanceApi, { branchId }));
    yield* put(getBranchBalanceInfoSuccess(balances));
  } catch (error) {
    yield* put(setError({ error, action: getBranchBalanceInfoFail }));
  }
}

/** The closest branch, and whether the rider is away from every branch that bills at home. */
export function* checkIsUserInRoaming$(isRiderSignedIn = false) {
  try {
    const answer = yield* call(getBranchResolverApi);
    if (!answer.data) return;
    // Asked for nobody, and meanwhile a rider has signed in: their own answer holds.
    if (!isRiderSignedIn && (yield* select(isAuthorized))) return;
    const {
      firstBranchHomeBillableBranch = true,
      mapPosition,
      branches,
    } = recordOf(answer as Response<BranchResolution>);
    yield* put(
      checkIsUserInRoamingSuccess({
        isUserInRoaming: isRiderSignedIn && !firstBranchHomeBillableBranch,
        firstBillableBranchMapPosition: mapPosition ?? null,
        closestBranch: branches?.[0] ?? false,
      }),
    );
    yield* getVehiclesCategories$();
  } catch (error) {
    yield* put(setError({ error, action: checkIsUserInRoamingFail }));
  }
}

export function* getTutorials$() {
  try {
    const tutorials = listOf(yield* call(getTutorialsApi));
    if (tutorials.length > 0) yield* put(getTutorialsSuccess(tutorials));
  } catch (error) {
    yield* put(setError({ error, action: getTutorialsFail }));
  }
}

/** What every signed-in rider needs before the first screen. */
export function* getRequiredDataForUser$() {
  yield* all([
    call(getCustomer$),
    call(getActiveRental$),
    call(getBranch$),
    call(getAppSettingsByKey$),
    call(getPromotionBranch$),
  ]);
}
