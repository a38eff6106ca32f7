import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { APAYA } from '@/core/constants';
import { postAsyncPaymentApi } from '@/core/endpoints/payments';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import { selectPayment } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { getCustomer, riderChanged } from '@/signin/store/actions';
import { selectPaymentState } from '@/signin/store/selectors';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import { tellPurchaseFailed } from '../../alerts';
import { openPaymentPage, webAddress } from '../../paymentPage';
import {
  type postAsyncPayment,
  postAsyncPaymentFail,
  postAsyncPaymentSuccess,
  setAsyncPaymentStatus,
  setUnderWay,
} from '../actions';
import { selectIsRidePass, selectIsSignUpPackage } from '../selectors';
import { awaitPayment, forgetOrders, isPaidAlready$, notePage } from './underWay';

/** How long a source that was added outside the app may take to appear in the rider's record. */
const SOURCE_MINUTES = 10;

/** The screens on which a rider waits for their bank's page. If it comes late, it opens over no other screen. */
const BANK_SCREENS: RouteName[] = ['SignUpFee', 'Ideal', 'AllPayments'];

function* goOnFromBank$() {
  yield* put(getCustomer({ forceReload: true }));
  yield* leadOn$(...BANK_SCREENS);
}

/** Starts a payment on the page of the rider's bank. Each new page voids the one before. */
export function* postAsyncPayment$({ payload }: ReturnType<typeof postAsyncPayment>) {
  const { closeDialog, ...request } = payload;
  const { packageCode } = request;
  const pressed = now();
  if (yield* isPaidAlready$(packageCode)) {
    const isFee = yield* select(selectIsSignUpPackage, packageCode);
    if (!isFee) showAlert(strings('Packages.boughtBefore'));
    yield* call(forgetOrders, packageCode);
    yield* put(postAsyncPaymentFail({}));
    // Where the bank's link would have led.
    if (!isFee && isOn('AllPayments', 'Ideal')) {
      const isPass = yield* select(selectIsRidePass, packageCode);
      NavigationService.navigate(isPass ? 'RidePasses' : 'Payment');
    }
    return yield* goOnFromBank$();
  }
  const page = yield* write$({
    send: () => postAsyncPaymentApi(request),
    expect: (response) => ({ url: webAddress(recordOf(response).url) }),
    fail: postAsyncPaymentFail,
    tell: tellPurchaseFailed,
  });
  if (!page) return;
  if (!isOn(...BANK_SCREENS)) {
    yield* put(postAsyncPaymentSuccess(page));
    return tellPurchaseFailed();
  }
  yield* put(awaitPayment((yield* select(selectPayment)).asyncPaymentMinutesToProcess));
  yield* call(notePage, packageCode, pressed);
  const staysInApp = request.pushMethod === APAYA;
  try {
    if (!staysInApp) yield* call(openPaymentPage, page.url);
  } catch (error) {
    yield* put(setUnderWay({ asyncPaymentEnd: 0 }));
    yield* put(setError({ error, action: postAsyncPaymentFail, reThrow: false }));
    return tellPurchaseFailed();
  }
  if ((yield* select(selectPaymentState)) === 'NONE') {
    yield* put(riderChanged({ paymentState: 'PUSH_INITIATED' }));
  }
  // The outcome of an earlier payment doesn't count for this one.
  yield* put(setAsyncPaymentStatus(false));
  yield* put(postAsyncPaymentSuccess(page));
  closeDialog?.();
  if (staysInApp) return NavigationService.navigate('PaymentWebView', { uri: page.url });
  // A phone may run this only once the rider is back. If the bank's link has opened the wallet by then, it stays open.
  yield* goOnFromBank$();
}

export function* processPaypalCard$() {
  yield* put(awaitPayment(SOURCE_MINUTES));
  NavigationService.navigate('SignUpProcessed');
}
