import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { getCustomerApi } from '@/core/endpoints/customer';
import { isOn, type RouteName } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { request$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { MINUTE } from '@/core/utils/time';
import { tellSourceNotAdded } from '../../alerts';
import { openPaymentPage } from '../../paymentPage';
import { loadUnderWay, storeUnderWay } from '../../underWay';
import { type OfPayer, setUnderWay } from '../actions';
import { selectIsPaymentOpen, selectIsSignUpPackage } from '../selectors';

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

/** Stored before the rider leaves: a phone may end the app while they are at the bank. */
export const awaitPayment = (minutes: number) =>
  setUnderWay({ asyncPaymentEnd: now() + minutes * MINUTE });

/** For the link back, which does not say whose source it is about. */
export const awaitSource = ({ userGroupId }: OfPayer) =>
  setUnderWay({ awaitedSource: { userGroupId } });

/**
 * Where a rider waits for a new source: an answer that comes late takes nobody out of another screen. A card's notice
 * leads back to the map, and Apple Pay's sheet to the sources.
 */
export const ADDING_SCREENS: RouteName[] = [
  'AddCreditCard',
  'AllRecurringPayments',
  'SignUpAllPayment',
  'Map',
  'Payment',
  'BusinessPayment',
];

/** Sends the rider to where a bank or provider adds the source, unless they have gone on to something else. */
export function* leaveToAdd$(payer: OfPayer, address: string) {
  if (!isOn(...ADDING_SCREENS)) return tellSourceNotAdded();
  yield* put(awaitSource(payer));
  yield* call(openPaymentPage, address);
}

/** Whether a bank has paid the sign-up fee by itself since the rider was sent there: then nobody pays it again. */
export function* isFeePaid$(packageCode: string) {
  const isFee = yield* select(selectIsSignUpPackage, packageCode);
  if (!isFee || !(yield* select(selectIsPaymentOpen))) return false;
  const rider = yield* request$({ send: getCustomerApi, expect: recordOf });
  return rider.kind === 'answered' && rider.result.signupFeeSettled === true;
}
