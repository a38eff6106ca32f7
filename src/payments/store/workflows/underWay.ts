import { call, delay, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { beginTry, earliestTry, forgetTry } from '@/core/client/keys';
import { APP_STATE_ACTIVE, PUSH_COMPLETED, SOURCE_ADDED } from '@/core/constants';
import { getCustomerApi } from '@/core/endpoints/customer';
import { getConstraintVouchersApi } from '@/core/endpoints/wallet';
import { currentScreen, isOn, type RouteName } from '@/core/navigation';
import { isPaid, isSince } from '@/core/records/voucherFacts';
import { setError } from '@/core/store/actions';
import { request$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { MINUTE, SECOND } from '@/core/utils/time';
import { riderChanged, type setAppState } from '@/signin/store/actions';
import { leadOn$ } from '@/signin/store/workflows/leadOn';
import { tellSourceNotAdded } from '../../alerts';
import { openPaymentPage } from '../../paymentPage';
import { loadUnderWay, storeUnderWay } from '../../underWay';
import { type OfPayer, setUnderWay } from '../actions';
import { selectIsPaying, selectIsPaymentOpen, selectIsSignUpPackage } from '../selectors';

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

/** The bank's word may reach the backend seconds after the rider is back. */
const LOOK_PAUSES = [0, 3 * SECOND, 7 * SECOND];

/**
 * Leads a rider on who comes back from their bank by hand, without its link. Only if the bank has agreed meanwhile:
 * they may as well have left to look up the number of the card that they are typing.
 */
export function* comeBack$({ payload }: ReturnType<typeof setAppState>) {
  const screen = currentScreen();
  if (payload !== APP_STATE_ACTIVE || !screen || !SIGN_UP_SCREENS.includes(screen)) return;
  const { isLoaded, customer: before } = yield* select(({ auth }: RootState) => auth.getCustomer);
  if (!isLoaded) return;
  for (const pause of LOOK_PAUSES) {
    yield* delay(pause);
    const rider = yield* request$({ send: getCustomerApi, expect: recordOf });
    if (!isOn(screen)) return;
    // Whoever has pressed again is led on by that press, unless it is refused.
    if (rider.kind !== 'answered' || (yield* select(selectIsPaying))) continue;
    const { paymentState, signupFeeSettled } = rider.result;
    const hasPaid =
      paymentState !== before.paymentState && [SOURCE_ADDED, PUSH_COMPLETED].includes(paymentState);
    if (hasPaid || (signupFeeSettled && !before.signupFeeSettled)) {
      yield* put(riderChanged({ paymentState, signupFeeSettled }));
      return yield* leadOn$(screen);
    }
  }
}

/** Whether the bank has paid the sign-up fee in the meantime. */
function* isFeePaid$(packageCode: string) {
  const isFee = yield* select(selectIsSignUpPackage, packageCode);
  if (!isFee || !(yield* select(selectIsPaymentOpen))) return false;
  const rider = yield* request$({ send: getCustomerApi, expect: recordOf });
  return rider.kind === 'answered' && rider.result.signupFeeSettled === true;
}

/** Whether an order of this package since then is paid. */
export async function isBoughtSince(packageCode: string, since: number) {
  const vouchers = listOf(await getConstraintVouchersApi());
  return vouchers.some(
    (voucher) =>
      voucher.voucherableCode === packageCode && isPaid(voucher) && isSince(voucher, since),
  );
}

const pagesOf = (packageCode: string) => `bank ${packageCode}`;

/** Notes a page on which the bank asks the rider to pay, because they may come back from it by hand. */
export const notePage = (packageCode: string, pressed: number) =>
  beginTry([pagesOf(packageCode), pressed], [], pressed);

/** Whoever has this package, and presses again, wants more of it. */
export async function forgetOrders(packageCode: string) {
  await forgetTry(pagesOf(packageCode));
  await forgetTry('package', packageCode);
}

/**
 * Whether the rider has paid for this package on such a page. If the backend can't say, they haven't: whoever was
 * declined must be able to pay another way.
 */
async function isPaidAtBank(packageCode: string) {
  const page = await earliestTry(pagesOf(packageCode));
  return page !== undefined && isBoughtSince(packageCode, page.since).catch(() => false);
}

/** Asked before each order, so that nobody who has paid at their bank and comes back by hand pays twice. */
export function* isPaidAlready$(packageCode: string) {
  return (yield* isFeePaid$(packageCode)) || (yield* call(isPaidAtBank, packageCode));
}
