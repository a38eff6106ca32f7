import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { APAYA } from '@/core/constants';
import { postAsyncPaymentApi } from '@/core/endpoints/payments';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import { selectPayment } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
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
import { awaitPayment, isFeePaid$ } from './underWay';

/** A source that was added outside shows in the rider's record after this at the latest. */
const SOURCE_MINUTES = 10;

/** Where a rider waits for their bank's page. One that comes late opens over no other screen. */
const BANK_SCREENS: RouteName[] = ['SignUpFee', 'Ideal', 'AllPayments'];

function* goOnFromBank$() {
  yield* put(getCustomer({ forceReload: true }));
  yield* leadOn$(...BANK_SCREENS);
}

/** Starts a purchase that the rider pays on their bank's page. Asking again voids the older page. */
export function* postAsyncPayment$({ payload }: ReturnType<typeof postAsyncPayment>) {
  const { closeDialog, ...request } = payload;
  if (yield* isFeePaid$(request.packageCode)) {
    yield* put(postAsyncPaymentFail({}));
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
  // An earlier payment that got lost says nothing about this one.
  yield* put(setAsyncPaymentStatus(false));
  yield* put(postAsyncPaymentSuccess(page));
  closeDialog?.();
  if (staysInApp) return NavigationService.navigate('PaymentWebView', { uri: page.url });
  // A phone may go on only when the rider is back, and the wallet shows how it ended.
  yield* goOnFromBank$();
}

export function* processPaypalCard$() {
  yield* put(awaitPayment(SOURCE_MINUTES));
  NavigationService.navigate('SignUpProcessed');
}
