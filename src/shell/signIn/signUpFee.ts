import { call, delay, put, race, select } from 'typed-redux-saga';
import type { RootState } from '@/core/store/state';
import { untilFalse$ } from '@/core/store/untilFalse';
import { setAsyncPaymentStatus } from '@/payments/store/actions';
import { selectIsPaymentOpen } from '@/payments/store/selectors';
import { getCustomer } from '@/signin/store/actions';
import { selectPaymentState } from '@/signin/store/selectors';
import { redirection$ } from './redirection';

const PAUSE = 30_000;

const selectIsPending = (state: RootState) =>
  selectIsPaymentOpen(state) &&
  !['PUSH_COMPLETED', 'SOURCE_ADDED'].includes(selectPaymentState(state));

/** Waits for a sign-up fee that the rider pays through their bank, then leads on. */
export function* checkSignUpFee$() {
  while (yield* select(selectIsPending)) {
    yield* put(getCustomer({ forceReload: true }));
    // The pause ends when any reload shows the payment, or with the bank's refusal.
    yield* race([delay(PAUSE), call(untilFalse$, selectIsPending)]);
  }
  yield* put(setAsyncPaymentStatus((yield* select(selectPaymentState)) !== 'PUSH_COMPLETED'));
  // Minutes may have passed: the rider may be ending a ride, or looking for another way to pay.
  yield* redirection$(['SignUpProcessed', 'SignUpAllPayment']);
}
