import { call, delay, put, select } from 'typed-redux-saga';
import { detailsOf, listOf } from '@/core/client/answers';
import type { Response } from '@/core/client/transport';
import * as api from '@/core/endpoints/wallet';
import type { Voucher } from '@/core/records/wallet';
import { selectNavigation, selectPackageSettings } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { request$, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { getCustomer } from '@/signin/store/actions';
import { selectClosestBranchId, selectCustomer } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { redirection$ } from '@/signin/store/workflows/redirection';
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
import { isFeeSettled, selectPersonalAccount$, watchForVoucher$ } from './steps';

const selectVoucherBranchId = (state: RootState) =>
  selectClosestBranchId(state) || selectPackageSettings(state).promotionBranchId;

/** Passes have screens of their own. Where they can't be loaded, their vouchers stay in the list. */
function* loadWithoutPasses$(load: () => Promise<Response<Voucher[]>>) {
  let codes: string[] = [];
  if ((yield* select(selectNavigation)).ridePasses) {
    const branchId = yield* select(selectVoucherBranchId);
    const send = () => api.getRidePassesApi({ branchId });
    const passes = yield* request$({ send, expect: listOf });
    if (passes.kind === 'answered') codes = passes.result.map(({ code }) => code);
  }
  // Last: a purchase may end meanwhile.
  const vouchers = listOf(yield* call(load));
  return vouchers.filter(({ voucherableCode }) => !codes.includes(voucherableCode));
}

export function* getVouchers$({ payload }: ReturnType<typeof getVouchers>) {
  try {
    const promotionBranchId = yield* select(selectVoucherBranchId);
    const page = payload?.page ?? 0;
    const load = () => api.getVouchers({ promotionBranchId, page });
    yield* put(getVouchersSuccess(yield* loadWithoutPasses$(load)));
  } catch (error) {
    yield* put(setError({ error, action: getVouchersFail }));
  }
}

export function* getConstraintVouchers$() {
  try {
    const vouchers = yield* loadWithoutPasses$(api.getConstraintVouchersApi);
    yield* put(getConstraintVouchersSuccess(vouchers));
  } catch (error) {
    yield* put(setError({ error, action: getConstraintVouchersFail }));
  }
}

/** Vouchers have no id, and an old one may have run out meanwhile: counting would not do. */
const holdsNewVoucher = (before: Voucher[], now: Voucher[]) =>
  now.some(({ voucherableCode, validFrom }) =>
    before.every((old) => old.voucherableCode !== voucherableCode || old.validFrom !== validFrom),
  );

/** Not every code settles the fee: only the rider's record says it, and that perhaps seconds later. */
function* untilFeeSettled$() {
  for (let left = 3; yield* reloadCustomer$(); left--) {
    if (left === 0 || (yield* select(selectCustomer)).signupFeeSettled) return;
    yield* delay(2000);
  }
}

export function* redeemVoucher$({ payload }: ReturnType<typeof redeemVoucher>) {
  const { signUpFee } = payload;
  // Pasted from a mail, it brings the end of its line.
  const voucherCode = payload.voucherCode.trim();
  yield* selectPersonalAccount$();
  const promotionBranchId = yield* select(selectVoucherBranchId);
  const readPromotions = () => api.getVouchers({ promotionBranchId, page: 0 });
  const isRedeemed = signUpFee
    ? isFeeSettled
    : yield* watchForVoucher$(readPromotions, holdsNewVoucher, redeemVoucherFail);
  if (!isRedeemed) return;
  const voucher = yield* write$({
    wish: ['code', voucherCode],
    send: (key) => api.redeemVoucher({ promotionBranchId, voucherCode }, key),
    expect: detailsOf,
    settle: async () => (await isRedeemed()) && {},
    fail: redeemVoucherFail,
  });
  if (!voucher) return;
  showAlert(strings('Alert.success'), strings('Alert.addedVoucher'));
  if (signUpFee) yield* untilFeeSettled$();
  // Not before: the form would take the same code again.
  yield* put(redeemVoucherSuccess(voucher));
  if (signUpFee) {
    if (yield* redirection$({ onlyFrom: ['SignUpPromotion', 'SignUpFee'] })) return;
  } else {
    // A code's credit counts towards the balance.
    yield* put(getCustomer());
  }
  yield* put(getVouchers({ page: 0 }));
}
