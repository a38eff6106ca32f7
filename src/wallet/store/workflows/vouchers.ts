/*
 * Sagas that load a rider's vouchers and redeem a voucher code. Both loads send their list through
 * one filter, which drops the vouchers of ride passes, before a success action carries it on; an
 * error goes to `setError` with the matching fail action. Redeeming selects the personal account,
 * sends the write and stops there unless a result comes back. After that it reports success and
 * asks for the customer and the first page of vouchers again.
 */
import { call, put, select } from 'typed-redux-saga';
import { detailsOf, listOf } from '@/core/client/answers';
import { forgetTry } from '@/core/client/keys';
import * as api from '@/core/endpoints/wallet';
import { isSince } from '@/core/records/voucherFacts';
import type { Voucher } from '@/core/records/wallet';
import { selectNavigation, selectPackageSettings } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { request$, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { getCustomer } from '@/signin/store/actions';
import { selectClosestBranchId } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import {
  getConstraintVouchersFail,
  getConstraintVouchersSuccess,
  getVouchers,
  getVouchersFail,
  getVouchersSuccess,
  type redeemVoucher,
  redeemVoucherFail,
  redeemVoucherSuccess,
} from '../actions';
import { selectPersonalAccount$ } from './personalAccount';

/**
 * The `||` moves on to the promotion branch of the package settings whenever the closest branch
 * has no truthy id.
 */
const selectVoucherBranchId = (state: RootState) =>
  selectClosestBranchId(state) || selectPackageSettings(state).promotionBranchId;

/** Leaves out the vouchers of passes, which have their own screens. Keeps them if the passes can't be loaded. */
function* withoutPasses$(vouchers: Voucher[]) {
  // When the navigation has no ride passes, the list stays whole and no second request is sent.
  if (!(yield* select(selectNavigation)).ridePasses) return vouchers;
  const branchId = yield* select(selectVoucherBranchId);
  const passes = yield* request$({
    send: () => api.getRidePassesApi({ branchId }),
    expect: listOf,
  });
  if (passes.kind !== 'answered') return vouchers;
  const codes = passes.result.map(({ code }) => code);
  // Passes and vouchers are matched by code: with passes A and B, the vouchers A and C become C
  // alone.
  return vouchers.filter(({ voucherableCode }) => !codes.includes(voucherableCode));
}

export function* getVouchers$({ payload }: ReturnType<typeof getVouchers>) {
  try {
    const promotionBranchId = yield* select(selectVoucherBranchId);
    const page = payload?.page ?? 0;
    const vouchers = listOf(yield* call(api.getVouchers, { promotionBranchId, page }));
    // The success action waits for the passes as well, so the list never shows a pass's voucher
    // first and drops it later.
    yield* put(getVouchersSuccess(yield* withoutPasses$(vouchers)));
  } catch (error) {
    yield* put(setError({ error, action: getVouchersFail }));
  }
}

export function* getConstraintVouchers$() {
  try {
    const vouchers = listOf(yield* call(api.getConstraintVouchersApi));
    yield* put(getConstraintVouchersSuccess(yield* withoutPasses$(vouchers)));
  } catch (error) {
    yield* put(setError({ error, action: getConstraintVouchersFail }));
  }
}

export function* redeemVoucher$({ payload }: ReturnType<typeof redeemVoucher>) {
  const { voucherCode, signUpFee } = payload;
  // Runs before the write, so the default balance stays selected even if the code is then refused.
  yield* selectPersonalAccount$();
  const promotionBranchId = yield* select(selectVoucherBranchId);
  // The first part of `wish` is the name that `forgetTry` is given below, so the two have to stay
  // the same.
  const voucher = yield* write$({
    wish: ['voucher', voucherCode],
    send: (key) => api.redeemVoucher({ promotionBranchId, voucherCode }, key),
    expect: detailsOf,
    // Looks on the first page for a voucher that counts as new since then. A match gives an empty
    // object, which is truthy but holds no details; otherwise the answer is false.
    async settle({ since }) {
      const vouchers = listOf(await api.getVouchers({ promotionBranchId, page: 0 }));
      return vouchers.some((voucher) => isSince(voucher, since)) && {};
    },
    fail: redeemVoucherFail,
  });
  if (!voucher) return;
  // An earlier code that got no answer would otherwise count this voucher as its own.
  yield* call(forgetTry, 'voucher');
  yield* put(redeemVoucherSuccess(voucher));
  // With a fee, the reload has to finish before `leadOn$` starts. The other branch only dispatches
  // and doesn't wait.
  if (signUpFee) {
    yield* reloadCustomer$();
    yield* leadOn$('SignUpPromotion', 'SignUpFee');
  } else {
    // The voucher's credit counts towards the balance.
    yield* put(getCustomer());
  }
  showAlert(strings('Alert.success'), strings('Alert.addedVoucher'));
  yield* put(getVouchers({ page: 0 }));
}
