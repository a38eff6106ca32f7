import { put, select } from 'typed-redux-saga';
import { detailsOf } from '@/core/client/answers';
import type { Response } from '@/core/client/transport';
import {
  PAYMENT_3DS_REDIRECT_CODE,
  STRIPE_3DS_SECURE_REDIRECT,
  STRIPE_USE_STRIPE_SDK,
} from '@/core/constants';
import { buyPackageApi, getConstraintVouchersApi } from '@/core/endpoints/wallet';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import type { PackagePurchaseAnswer, PackagePurchaseRequest, Voucher } from '@/core/records/wallet';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { tellNoApplePay, tellPurchaseFailed } from '@/payments/alerts';
import { redirectOf } from '@/payments/paymentPage';
import {
  selectIsSignUpPackage,
  selectNeedsApplePay,
  selectPurchaseBranchId,
} from '@/payments/store/selectors';
import { checkOrder$, leaveToPay$ } from '@/payments/store/workflows/underWay';
import { showAlert } from '@/platform/alert';
import { getCustomer, riderChanged } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { redirection$ } from '@/signin/store/workflows/redirection';
import { isPaid } from '../../vouchers';
import {
  type buyPackage,
  buyPackageDone,
  buyPackageFail,
  buyPackageRedirect,
  buyPackageSuccess,
  getConstraintVouchers,
} from '../actions';
import { getRidePasses$ } from './packages';
import { isFeeSettled, selectPersonalAccount$, watchForVoucher$ } from './steps';

/** Where a rider waits for a purchase. One that ends late takes nobody out of another screen. */
const WAITING_FOR_PASS: RouteName[] = ['RidePassPlan', 'AllPayments'];
const WAITING_FOR_CREDIT: RouteName[] = ['Balance', 'AllPayments', 'SignUpFee', 'SignUpAllPayment'];

interface Purchase {
  answer: PackagePurchaseAnswer;
  /** Where the bank wants the payment confirmed; nothing is bought yet. */
  bankPage?: string;
}

function purchaseOf(response: Response<PackagePurchaseAnswer>): Purchase {
  const answer = detailsOf(response);
  const address = redirectOf(answer);
  if (address && response.status === PAYMENT_3DS_REDIRECT_CODE) {
    return { answer, bankPage: address };
  }
  const { type, useStripeSdk } = answer.next_action ?? {};
  const isRedirect =
    type === STRIPE_USE_STRIPE_SDK && useStripeSdk?.type === STRIPE_3DS_SECURE_REDIRECT;
  const bankPage = isRedirect ? useStripeSdk.stripe_js : undefined;
  // The payment waits for a step that can't be taken here: the rider's vouchers say what became of it. The answer
  // is a whole one, and would come again under the same key.
  if (type && !bankPage) throw new Error('There is no page to confirm the payment on');
  return { answer, bankPage };
}

/** The read that shows whether this package has been bought, when the answer gets lost. */
function* watchForPackage$(packageCode: string) {
  const count = (vouchers: Voucher[]) =>
    vouchers.filter((voucher) => voucher.voucherableCode === packageCode && isPaid(voucher)).length;
  const hasMore = (before: Voucher[], now: Voucher[]) => count(now) > count(before);
  return yield* watchForVoucher$(getConstraintVouchersApi, hasMore, buyPackageFail);
}

function* goToBank$(packageCode: string, address: string) {
  const isAwaited = isOn(...WAITING_FOR_PASS, ...WAITING_FOR_CREDIT);
  try {
    if (isAwaited) yield* leaveToPay$({ packageCode, isPush: false, address });
    else tellPurchaseFailed();
    yield* put(buyPackageRedirect());
  } catch (error) {
    yield* put(setError({ error, action: buyPackageFail, reThrow: false }));
    tellPurchaseFailed();
  }
}

const thank = () =>
  showAlert(strings('Packages.alertSuccess'), strings('Packages.alertDescription'));

function* afterPass$(code: string) {
  yield* getRidePasses$();
  const bought = { ridePass: { code }, ridePassPurchaseSuccess: true };
  if (isOn(...WAITING_FOR_PASS)) NavigationService.navigate('RidePassPlan', bought);
  else thank();
  yield* put(getCustomer({ forceReload: true }));
}

function* afterCredit$(isSigningUp: boolean) {
  thank();
  yield* reloadCustomer$();
  if (isSigningUp) yield* redirection$({ onlyFrom: WAITING_FOR_CREDIT });
  else if (isOn(...WAITING_FOR_CREDIT)) NavigationService.navigate('Payment');
}

/** Answers with nothing when the rider does not want it after all, or knows that it has failed. */
function* order$(packageToBuy: PackagePurchaseRequest, price: string, paysFee: boolean) {
  const { packageCode, token } = packageToBuy;
  const order = yield* checkOrder$({ packageCode, price, isPush: false }, buyPackageFail);
  if (!order) return undefined;
  if (order === 'settled') return { answer: {} } as Purchase;
  if (!token && (yield* select(selectNeedsApplePay))) {
    yield* put(buyPackageFail({}));
    tellNoApplePay();
    return undefined;
  }
  yield* selectPersonalAccount$();
  const branchId = yield* select(selectPurchaseBranchId);
  const isBought = paysFee ? isFeeSettled : yield* watchForPackage$(packageCode);
  if (!isBought) return undefined;
  return yield* write$({
    // However it is paid, and whichever branch is the closest by now: after a restart it may not be known yet.
    wish: ['package', packageCode],
    send: (key) => buyPackageApi({ ...packageToBuy, branchId }, key),
    expect: purchaseOf,
    settle: async () => (await isBought()) && { answer: {} },
    fail: buyPackageFail,
  });
}

/** Buys credit, a ride pass or the sign-up package, and leads the rider on. */
export function* buyPackage$({ payload }: ReturnType<typeof buyPackage>) {
  const { packageToBuy, price, skipRedirection = false } = payload;
  const { packageCode } = packageToBuy;
  const { signupFeeSettled } = yield* select(selectCustomer);
  const paysFee = yield* select(selectIsSignUpPackage, packageCode);
  const purchase = yield* order$(packageToBuy, price, paysFee);
  if (!purchase) return;
  if (purchase.bankPage) return yield* goToBank$(packageCode, purchase.bankPage);
  yield* put(buyPackageSuccess(purchase.answer));
  if (paysFee) yield* put(riderChanged({ signupFeeSettled: true }));
  yield* put(getConstraintVouchers());
  if (packageToBuy.timePass) yield* afterPass$(packageCode);
  else yield* afterCredit$((paysFee || !signupFeeSettled) && !skipRedirection);
  yield* put(buyPackageDone());
}
