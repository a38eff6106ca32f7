import { put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { APAYA } from '@/core/constants';
import { postAsyncPaymentApi } from '@/core/endpoints/payments';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { MINUTE } from '@/core/utils/time';
import { getCustomer, riderChanged } from '@/signin/store/actions';
import { redirection$ } from '@/signin/store/workflows/redirection';
import { tellPurchaseFailed } from '../../alerts';
import { webAddress } from '../../paymentPage';
import {
  type postAsyncPayment,
  postAsyncPaymentFail,
  postAsyncPaymentSuccess,
  setAsyncPaymentStatus,
  setSourceEnd,
} from '../actions';
import { selectPurchaseBranchId } from '../selectors';
import { checkOrder$, leaveToPay$ } from './underWay';

/** A source that was added outside shows in the rider's record after this at the latest. */
const SOURCE_LIMIT = 10 * MINUTE;

/** Where a rider waits for their bank's page. One that comes late opens over no other screen. */
const WAITING_SCREENS: RouteName[] = ['SignUpFee', 'Ideal', 'AllPayments'];

function* leadOn$() {
  yield* put(getCustomer({ forceReload: true }));
  yield* redirection$({ onlyFrom: WAITING_SCREENS });
}

/** Starts a purchase that the rider pays on their bank's page. Asking again voids the older page. */
export function* postAsyncPayment$({ payload }: ReturnType<typeof postAsyncPayment>) {
  const { closeDialog, price, ...request } = payload;
  const { packageCode, branch } = request;
  const order = yield* checkOrder$({ packageCode, price, isPush: true }, postAsyncPaymentFail);
  if (!order) return;
  if (order === 'settled') {
    yield* put(postAsyncPaymentFail({}));
    return yield* leadOn$();
  }
  const seller = yield* select(selectPurchaseBranchId);
  // Under the name that the screen gives it.
  const from = branch ? { branch: seller } : { branchId: seller };
  const page = yield* write$({
    send: () => postAsyncPaymentApi({ ...request, ...from }),
    expect: (response) => ({ url: webAddress(recordOf(response).url) }),
    fail: postAsyncPaymentFail,
    tell: tellPurchaseFailed,
  });
  if (!page) return;
  if (!isOn(...WAITING_SCREENS)) {
    yield* put(postAsyncPaymentSuccess(page));
    return tellPurchaseFailed();
  }
  const staysInApp = request.pushMethod === APAYA;
  try {
    const address = staysInApp ? undefined : page.url;
    yield* leaveToPay$({ packageCode, isPush: true, address });
  } catch (error) {
    yield* put(setError({ error, action: postAsyncPaymentFail, reThrow: false }));
    return tellPurchaseFailed();
  }
  yield* put(riderChanged({ paymentState: 'PUSH_INITIATED' }));
  // An earlier payment that got lost says nothing about this one.
  yield* put(setAsyncPaymentStatus(false));
  yield* put(postAsyncPaymentSuccess(page));
  closeDialog?.();
  if (staysInApp) return NavigationService.navigate('PaymentWebView', { uri: page.url });
  // A phone may go on only when the rider is back, and the wallet shows how it ended.
  yield* leadOn$();
}

export function* processPaypalCard$() {
  yield* put(setSourceEnd(now() + SOURCE_LIMIT));
  NavigationService.navigate('SignUpProcessed');
}
