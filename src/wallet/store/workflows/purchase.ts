import { call, put, select } from 'typed-redux-saga';
import { detailsOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import type { Response } from '@/core/client/transport';
import {
  PAYMENT_3DS_REDIRECT_CODE,
  STRIPE_3DS_SECURE_REDIRECT,
  STRIPE_USE_STRIPE_SDK,
} from '@/core/constants';
import { buyPackageApi } from '@/core/endpoints/wallet';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import type { PackagePurchaseAnswer } from '@/core/records/wallet';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { untilFalse$ } from '@/core/store/untilFalse';
import { strings } from '@/core/texts/strings';
import { tellPurchaseFailed } from '@/payments/alerts';
import { openPaymentPage, redirectOf } from '@/payments/paymentPage';
import { selectIsSignUpPackage, selectPurchaseBranchId } from '@/payments/store/selectors';
import {
  forgetOrders,
  isBoughtSince,
  isPaidAlready$,
  notePage,
} from '@/payments/store/workflows/underWay';
import { showAlert } from '@/platform/alert';
import { getCustomer, riderChanged } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import {
  type buyPackage,
  buyPackageFail,
  buyPackageRedirect,
  buyPackageSuccess,
  getConstraintVouchers,
  getRidePasses,
} from '../actions';
import { selectRidePassesInProgress } from '../selectors';
import { selectPersonalAccount$ } from './personalAccount';

/** The screens on which a rider waits for a purchase. A late answer takes nobody away from any other screen. */
const WAITING_FOR_PASS: RouteName[] = ['RidePassPlan', 'AllPayments'];
const WAITING_FOR_CREDIT: RouteName[] = ['Balance', 'AllPayments', 'SignUpFee', 'SignUpAllPayment'];

interface Purchase {
  answer: PackagePurchaseAnswer;
  /** The page on which the bank has to confirm the payment. Nothing is bought yet. */
  bankPage?: string;
  /** Another press has bought it: its answer got lost, or the rider came back from their bank by hand. */
  isEarlier?: boolean;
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
  // The payment needs a step that the app can't take. After this error, `settle` looks for the voucher.
  if (type && !bankPage) throw new Error('There is no page to confirm the payment on');
  return { answer, bankPage };
}

function* goToBank$(address: string, packageCode: string, pressed: number) {
  try {
    if (isOn(...WAITING_FOR_PASS, ...WAITING_FOR_CREDIT)) {
      yield* call(notePage, packageCode, pressed);
      yield* call(openPaymentPage, address);
    } else tellPurchaseFailed();
    yield* put(buyPackageRedirect());
  } catch (error) {
    yield* put(setError({ error, action: buyPackageFail, reThrow: false }));
    tellPurchaseFailed();
  }
}

/** Credit from an earlier order has its own message: the rider may have wanted more. A fee is paid only once. */
const thank = ({ isEarlier }: Purchase) =>
  isEarlier
    ? showAlert(strings('Packages.boughtBefore'))
    : showAlert(strings('Packages.alertSuccess'), strings('Packages.alertDescription'));

function* afterPass$(purchase: Purchase, code: string) {
  yield* put(getRidePasses());
  yield* call(untilFalse$, selectRidePassesInProgress);
  const bought = { ridePass: { code }, ridePassPurchaseSuccess: true };
  if (isOn(...WAITING_FOR_PASS)) NavigationService.navigate('RidePassPlan', bought);
  else thank(purchase);
  yield* put(getCustomer({ forceReload: true }));
}

function* afterCredit$(purchase: Purchase, isSigningUp: boolean) {
  thank(purchase);
  yield* put(getConstraintVouchers());
  yield* reloadCustomer$();
  if (isSigningUp) yield* leadOn$(...WAITING_FOR_CREDIT);
  else if (isOn(...WAITING_FOR_CREDIT)) NavigationService.navigate('Payment');
}

/** Buys credit, a ride pass or the sign-up package, and leads on. */
export function* buyPackage$({ payload }: ReturnType<typeof buyPackage>) {
  const { packageToBuy, skipRedirection = false } = payload;
  const { packageCode, timePass } = packageToBuy;
  const pressed = now();
  yield* selectPersonalAccount$();
  const { signupFeeSettled } = yield* select(selectCustomer);
  const branchId = yield* select(selectPurchaseBranchId);
  const isFee = yield* select(selectIsSignUpPackage, packageCode);
  const purchase: Purchase | undefined = (yield* isPaidAlready$(packageCode))
    ? { answer: {}, isEarlier: !isFee }
    : yield* write$({
        // Without the way to pay, which may change with the next press, and without the branch, because the closest one
        // may be unknown after a restart.
        wish: ['package', packageCode],
        send: (key) => buyPackageApi({ ...packageToBuy, branchId }, key),
        expect: purchaseOf,
        async settle({ since, isRepeated }) {
          const isBought = await isBoughtSince(packageCode, since);
          return isBought && { answer: {}, isEarlier: isRepeated && !isFee };
        },
        fail: buyPackageFail,
      });
  if (!purchase) return;
  if (purchase.bankPage) return yield* goToBank$(purchase.bankPage, packageCode, pressed);
  yield* call(forgetOrders, packageCode);
  // The button stays busy until the rider is thanked.
  if (timePass) yield* afterPass$(purchase, packageCode);
  yield* put(buyPackageSuccess(purchase.answer));
  if (isFee) yield* put(riderChanged({ signupFeeSettled: true }));
  if (!timePass) yield* afterCredit$(purchase, !signupFeeSettled && !skipRedirection);
}
