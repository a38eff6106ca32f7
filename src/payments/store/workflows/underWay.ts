import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { APP_STATE_ACTIVE, PUSH_COMPLETED, SOURCE_ADDED } from '@/core/constants';
import { getCustomerApi } from '@/core/endpoints/customer';
import { currentScreen, isOn, type RouteName } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { request$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { MINUTE } from '@/core/utils/time';
import type { setAppState } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import { tellSourceNotAdded } from '../../alerts';
import { openPaymentPage } from '../../paymentPage';
import { loadUnderWay, storeUnderWay } from '../../underWay';
import { type OfPayer, setUnderWay } from '../actions';
import { selectIsPaymentOpen, selectIsSignUpPackage } from '../selectors';

/** Runs when the app starts, before it follows the link that has opened it. */
export function* loadUnderWay$() {
  try {
    yield* put(setUnderWay(yield* call(loadUnderWay)));
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** If the storage fails, the payment still goes on, because the rider is on the way to their bank. */
export function* storeUnderWay$() {
  try {
    yield* call(storeUnderWay, yield* select(({ payment }: RootState) => payment));
  } catch (error) {
    yield* put(setError({ error }));
  }
}

/** Stored before the rider leaves for the bank, because the phone may end the app while they are there. */
export const awaitPayment = (minutes: number) =>
  setUnderWay({ asyncPaymentEnd: now() + minutes * MINUTE });

/** Notes whose source is being added, because the link that leads back doesn't say. */
export const awaitSource = ({ userGroupId }: OfPayer) =>
  setUnderWay({ awaitedSource: { userGroupId } });

/**
 * The screens on which a rider waits for a new source. A late answer takes nobody away from any other screen. The
 * notice about a new card leads to the map, and after Apple Pay's sheet the rider is back at their sources.
 */
export const ADDING_SCREENS: RouteName[] = [
  'AddCreditCard',
  'AllRecurringPayments',
  'SignUpAllPayment',
  'Map',
  'Payment',
  'BusinessPayment',
];

/** Opens the page on which a bank or provider adds the source, unless the rider has gone to another screen. */
export function* leaveToAdd$(payer: OfPayer, address: string) {
  if (!isOn(...ADDING_SCREENS)) return tellSourceNotAdded();
  yield* put(awaitSource(payer));
  yield* call(openPaymentPage, address);
}

/** The screens that a new rider leaves for their bank's page or app. */
const SIGN_UP_SCREENS: RouteName[] = ['SignUpAllPayment', 'AddCreditCard', 'SignUpFee'];

/**
 * Leads a rider on who comes back from their bank by hand, without its link. Only if the bank has agreed meanwhile:
 * they may as well have left to look up the number of the card that they are typing.
 */
export function* comeBack$({ payload }: ReturnType<typeof setAppState>) {
  // Before the first screen, `isOn` is true.
  if (payload !== APP_STATE_ACTIVE || !currentScreen() || !isOn(...SIGN_UP_SCREENS)) return;
  const { isLoaded, customer: before } = yield* select(({ auth }: RootState) => auth.getCustomer);
  if (!isLoaded || !(yield* reloadCustomer$())) return;
  const { paymentState, signupFeeSettled } = yield* select(selectCustomer);
  const hasPaid =
    paymentState !== before.paymentState && [SOURCE_ADDED, PUSH_COMPLETED].includes(paymentState);
  if (hasPaid || (signupFeeSettled && !before.signupFeeSettled)) yield* leadOn$(...SIGN_UP_SCREENS);
}

/** Whether the bank has paid the sign-up fee in the meantime, so that the rider doesn't pay it twice. */
export function* isFeePaid$(packageCode: string) {
  const isFee = yield* select(selectIsSignUpPackage, packageCode);
  if (!isFee || !(yield* select(selectIsPaymentOpen))) return false;
  const rider = yield* request$({ send: getCustomerApi, expect: recordOf });
  return rider.kind === 'answered' && rider.result.signupFeeSettled === true;
}
