import { call, delay, put, race, select } from 'typed-redux-saga';
import type { RootState } from '@/core/store/state';
import { getAsyncPaymentEnd } from '@/payments/asyncPayment';
import { setAsyncPaymentStatus } from '@/payments/store/actions';
import { getCustomer } from '../actions';
import { selectPaymentState } from '../selectors';
import { redirection$ } from './redirection';
import { waitForAction$ } from './waitForAction';

const PAUSE = 30_000;

const selectIsPending = (state: RootState) =>
  !['PUSH_COMPLETED', 'SOURCE_ADDED'].includes(selectPaymentState(state));

/** Waits for a sign-up fee that the rider pays through their bank, then leads on. */
export function* checkSignUpFee$() {
  const end = yield* call(getAsyncPaymentEnd);
  while (end > Date.now() && (yield* select(selectIsPending))) {
    yield* put(getCustomer({ forceReload: true }));
    // Whichever reload shows that the money has come ends the pause.
    yield* race([delay(PAUSE), call(waitForAction$, selectIsPending)]);
  }
  yield* put(setAsyncPaymentStatus((yield* select(selectPaymentState)) !== 'PUSH_COMPLETED'));
  // Minutes may have passed, and the rider may be taking the photo that ends a ride.
  yield* redirection$({ onlyFrom: ['SignUpProcessed'] });
}
