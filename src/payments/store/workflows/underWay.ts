import { call, put, select } from 'typed-redux-saga';
import { isElsewhere, type RouteName } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import type { RootState } from '@/core/store/state';
import { selectCustomer } from '@/signin/store/selectors';
import { tellSourceNotAdded } from '../../alerts';
import { openPaymentPage } from '../../paymentPage';
import { loadUnderWay, storeUnderWay } from '../../underWay';
import { type OfPayer, setUnderWay } from '../actions';
import { selectSourcesOf } from '../selectors';

/** At the start, before the link that may have opened the app is followed. */
export function* loadUnderWay$() {
  try {
    yield* put(setUnderWay(yield* call(loadUnderWay)));
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** The rider is at their bank by now: a phone that can't store must not call that a failure. */
export function* storeUnderWay$() {
  try {
    yield* call(storeUnderWay, yield* select(({ payment }: RootState) => payment));
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** For the link back, which does not say whose source it is about. */
export function* awaitSource$(payer: OfPayer) {
  const { referralCode: rider } = yield* select(selectCustomer);
  const known = (yield* select(selectSourcesOf, payer)).map(({ id }) => id);
  yield* put(setUnderWay({ awaitedSource: { rider, ...payer, known } }));
}

/** Where a rider waits for a new source. An answer that comes late takes nobody out of another screen. */
export const WAITING_SCREENS: RouteName[] = [
  'AddCreditCard',
  'AllRecurringPayments',
  'SignUpAllPayment',
];

/**
 * Sends a rider who still waits for it to where a bank or provider adds the source. Whoever has gone on
 * hears that it was not added: they may have been promised it.
 */
export function* leaveToAdd$(payer: OfPayer, address: string, onlyFrom = WAITING_SCREENS) {
  if (onlyFrom.every(isElsewhere)) return tellSourceNotAdded();
  yield* awaitSource$(payer);
  yield* call(openPaymentPage, address);
}
