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
    // Whichever reload shows that the money has come ends the pause, and so does the bank's no.
    yield* race([delay(PAUSE), call(untilFalse$, selectIsPending)]);
  }
  yield* put(setAsyncPaymentStatus((yield* select(selectPaymentState)) !== 'PUSH_COMPLETED'));
  // Minutes may have passed, and the rider may be taking the photo that ends a ride, or looking for another way to pay.
  yield* redirection$(['SignUpProcessed', 'SignUpAllPayment']);
}
