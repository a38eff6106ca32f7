import { call, delay, put, select } from 'typed-redux-saga';
import { getAsyncPaymentEnd } from '@/payments/asyncPayment';
import { setAsyncPaymentStatus } from '@/payments/store/actions';
import { getCustomer } from '../actions';
import { selectPaymentState } from '../selectors';
import { redirection$ } from './redirection';

const PAUSE = 30_000;

const isSettled = (state: string) => state === 'PUSH_COMPLETED' || state === 'SOURCE_ADDED';

/** Waits for a sign-up fee that the rider pays through their bank, then leads on. */
export function* checkSignUpFee$() {
  const end = yield* call(getAsyncPaymentEnd);
  let state = yield* select(selectPaymentState);
  while (end > Date.now() && !isSettled(state)) {
    state = yield* select(selectPaymentState);
    yield* put(getCustomer({ forceReload: true }));
    if (!isSettled(state)) yield* delay(PAUSE);
  }
  yield* put(setAsyncPaymentStatus(state !== 'PUSH_COMPLETED'));
  yield* call(redirection$);
}
