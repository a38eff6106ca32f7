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

/** At the start, before the link that has opened the app is followed. */
export function* loadUnderWay$() {
  try {
    yield* put(setUnderWay(yield* call(loadUnderWay)));
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** A storage that fails must not fail the payment: the rider is at their bank by now. */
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

/** The link back doesn't say whose source it is about. */
export const awaitSource = ({ userGroupId }: OfPayer) =>
  setUnderWay({ awaitedSource: { userGroupId } });

/**
 * Where a rider waits for a new source: a late answer leads out of no other screen. After a card's notice they are on
 * the map, after Apple Pay's sheet at the sources.
 */
export const ADDING_SCREENS: RouteName[] = [
  'AddCreditCard',
  'AllRecurringPayments',
  'SignUpAllPayment',
  'Map',
  'Payment',
  'BusinessPayment',
];

/** Opens the page on which a bank or provider adds the source, unless the rider has gone on. */
export function* leaveToAdd$(payer: OfPayer, address: string) {
  if (!isOn(...ADDING_SCREENS)) return tellSourceNotAdded();
  yield* put(awaitSource(payer));
  yield* call(openPaymentPage, address);
}

/** Whether the bank has paid the sign-up fee meanwhile: it must not be paid again. */
export function* isFeePaid$(packageCode: string) {
  const isFee = yield* select(selectIsSignUpPackage, packageCode);
  if (!isFee || !(yield* select(selectIsPaymentOpen))) return false;
  const rider = yield* request$({ send: getCustomerApi, expect: recordOf });
  return rider.kind === 'answered' && rider.result.signupFeeSettled === true;
}
