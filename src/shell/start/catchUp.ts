import { all, call, select } from 'typed-redux-saga';
import { NotSent } from '@/core/client/transport';
import { FREE_FLOATING } from '@/core/constants';
import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { logoutUser } from '@/core/store/actions';
import { every } from '@/core/store/listeners';
import { getLocalisation$ } from '@/core/texts/loader';
import * as map from '@/map/store/actions';
import { selectChosenMode } from '@/map/store/selectors';
import { getBranch$, getPromotionBranch$ } from '@/map/store/workflows/branches';
import { getVehiclesCategories$ } from '@/map/store/workflows/vehicles';
import * as payments from '@/payments/store/actions';
import { requestUnpaidInvoices$ } from '@/payments/store/workflows/invoices';
import { getBusinessCreditCards$, getCreditCards$ } from '@/payments/store/workflows/sources';
import { selectBusiness } from '@/profile/business/store/selectors';
import * as auth from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { checkIsUserInRoaming$ } from '@/signin/store/workflows/closestBranch';
import {
  getBranchBalanceInfo$,
  getCustomer$,
  getTutorials$,
} from '@/signin/store/workflows/customer';
import * as wallet from '@/wallet/store/actions';
import { getMembership$ } from '@/wallet/store/workflows/membership';
import { getPackages$, getRidePasses$ } from '@/wallet/store/workflows/packages';
import { getConstraintVouchers$, getVouchers$ } from '@/wallet/store/workflows/vouchers';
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

/** What the start loads once and the map can't do without: its workflow, its success, its failure. */
const loads = () =>
  [
    [settings$, auth.getAppSettingsByKeySuccess, auth.getAppSettingsByKeyFail],
    [getLocalisation$, auth.getLocalisationSuccess, auth.getLocalisationFail],
    [getBranch$, map.getBranchSuccess, map.getBranchFail],
    [closestBranch$, auth.checkIsUserInRoamingSuccess, auth.checkIsUserInRoamingFail],
    [getPromotionBranch$, map.getPromotionBranchSuccess, map.getPromotionBranchFail],
    [getVehiclesCategories$, map.getVehiclesCategoriesSuccess, map.getVehiclesCategoriesFail],
    [getTutorials$, auth.getTutorialsSuccess, auth.getTutorialsFail],
  ] as const;

function* companyCards$() {
  const group = yield* select(selectBusiness);
  if (group) yield* getBusinessCreditCards$({ payload: { userGroupId: group.id } });
}

const promotions$ = () => getVouchers$(wallet.getVouchers({ page: 0 }));

/** What the rider owns and owes: whoever is left before an old answer buys the same again. */
const holdings = () =>
  [
    [getCustomer$, auth.getCustomerSuccess, auth.getCustomerFail],
    [getBranchBalanceInfo$, auth.getBranchBalanceInfoSuccess, auth.getBranchBalanceInfoFail],
    [getPackages$, wallet.getPackagesSuccess, wallet.getPackagesFail],
    [getRidePasses$, wallet.getRidePassesSuccess, wallet.getRidePassesFail],
    [getMembership$, wallet.getMembershipSuccess, wallet.getMembershipFail],
    [getConstraintVouchers$, wallet.getConstraintVouchersSuccess, wallet.getConstraintVouchersFail],
    [promotions$, wallet.getVouchersSuccess, wallet.getVouchersFail],
    [getCreditCards$, payments.getCreditCardsSuccess, payments.getCreditCardsFail],
    [companyCards$, payments.getBusinessCreditCardsSuccess, payments.getBusinessCreditCardsFail],
    [
      requestUnpaidInvoices$,
      payments.requestUnpaidInvoicesSuccess,
      payments.requestUnpaidInvoicesFail,
    ],
  ] as const;

/** Of a load that goes on being answered with one the rider would hear again and again. */
const MOST_FAULTS = 10;

/**
 * Each vehicle poll asks again for what has failed: after a start in a tunnel for what was never answered, and
 * each time for what is the rider's own.
 */
export function* catchUpSagas() {
  const answered = new Set<() => Generator>();
  const missed = new Set<() => Generator>();
  const faults = new Map<() => Generator, number>();
  const ofRider = holdings();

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
  for (const [load$, success, fail] of ofRider) {
    yield* every(success, function* () {
      missed.delete(load$);
      faults.delete(load$);
    });
    yield* every(fail, function* ({ payload: error }: ReturnType<typeof fail>) {
      const isSilence = !error || error instanceof NotSent;
      const count = (faults.get(load$) ?? 0) + (isSilence ? 0 : 1);
      faults.set(load$, count);
      if (count < MOST_FAULTS) missed.add(load$);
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
    faults.clear();
    for (const [load$] of ofRider) missed.delete(load$);
  });
}
