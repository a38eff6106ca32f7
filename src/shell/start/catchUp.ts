import { all, call, select } from 'typed-redux-saga';
import { FREE_FLOATING } from '@/core/constants';
import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { logoutUser } from '@/core/store/actions';
import { every } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as map from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { getBranch$, getPromotionBranch$ } from '@/map/store/workflows/branches';
import { getVehiclesCategories$ } from '@/map/store/workflows/vehicles';
import * as auth from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import {
  getBranchBalanceInfo$,
  getCustomer$,
  getTutorials$,
} from '@/signin/store/workflows/customer';
import { getPackagesFail, getPackagesSuccess } from '@/wallet/store/actions';
import { getPackages$ } from '@/wallet/store/workflows/packages';
import { chooseAppMode$ } from './appMode';

/** The map has opened without the settings, and in the mode of no tenant. */
function* chooseMissedMode$() {
  // Who has gone on to the stations, or to a pin of their own, stays there.
  if ([FREE_FLOATING, ''].includes(yield* select(selectChosenMode))) yield* chooseAppMode$();
}

function* settings$() {
  yield* getAppSettingsByKey$();
  yield* chooseMissedMode$();
}

function* closestBranch$() {
  yield* checkIsUserInRoaming$(yield* select(isAuthorized));
}

function* rider$() {
  if (yield* select(isAuthorized)) yield* getCustomer$();
}

function* balances$() {
  if (yield* select(isAuthorized)) yield* getBranchBalanceInfo$();
}

function* packages$() {
  if (yield* select(isAuthorized)) yield* getPackages$();
}

/** What the start loads once and the map can't do without: its workflow, its success, its failure. */
const loads = () =>
  [
    [settings$, auth.getAppSettingsByKeySuccess, auth.getAppSettingsByKeyFail],
    [getLocalisation$, auth.getLocalisationSuccess, auth.getLocalisationFail],
    [getBranch$, map.getBranchSuccess, map.getBranchFail],
    [closestBranch$, auth.checkIsUserInRoamingSuccess, auth.checkIsUserInRoamingFail],
    [getPromotionBranch$, map.getPromotionBranchSuccess, map.getPromotionBranchFail],
    [getVehiclesCategories$, map.getVehiclesCategoriesSuccess, map.getVehiclesCategoriesFail],
    [rider$, auth.getCustomerSuccess, auth.getCustomerFail],
    [balances$, auth.getBranchBalanceInfoSuccess, auth.getBranchBalanceInfoFail],
    [packages$, getPackagesSuccess, getPackagesFail],
    [getTutorials$, auth.getTutorialsSuccess, auth.getTutorialsFail],
  ] as const;

/** After a start in a tunnel: each vehicle poll asks again for what has failed and was never answered. */
export function* catchUpSagas() {
  const answered = new Set<() => Generator>();
  const missed = new Set<() => Generator>();

  for (const [load$, success, fail] of loads()) {
    yield* every(success, function* () {
      answered.add(load$);
      // The rider's own data may bring the settings before any poll does.
      if (missed.delete(load$) && load$ === settings$) yield* chooseMissedMode$();
    });
    yield* every(fail, function* () {
      if (!answered.has(load$)) missed.add(load$);
    });
  }
  yield* every(map.getAllVehicles, function* ({ payload }: ReturnType<typeof map.getAllVehicles>) {
    if (!payload?.forceFetch) return;
    // Whatever fails again comes back; what is under way is not asked for twice.
    const due = [...missed];
    missed.clear();
    yield* all(due.map((load$) => call(load$)));
  });
  // The slices start afresh.
  yield* every(logoutUser, function* () {
    answered.clear();
  });
}
