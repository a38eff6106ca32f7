import { call, put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { getCustomerApi } from '@/core/endpoints/customer';
import { isOn, type RouteName } from '@/core/navigation';
import { selectPayment } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { readFirst$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { MINUTE } from '@/core/utils/time';
import { selectCustomer } from '@/signin/store/selectors';
import { askToPayAgain, checkPrice, tellSourceNotAdded } from '../../alerts';
import { openPaymentPage } from '../../paymentPage';
import { loadUnderWay, storeUnderWay, type UnderWay } from '../../underWay';
import { type AsShown, type OfPayer, setUnderWay } from '../actions';
import {
  selectAllAtBank,
  selectIsAtBank,
  selectIsSignUpPackage,
  selectPriceText,
  selectSignUpCodes,
  selectSourcesOf,
} from '../selectors';
import { idsOf } from './sources';

/**
 * At the start, before the link that may have opened the app is followed. The one after a sign-out knows more than a
 * phone that can't store.
 */
export function* loadUnderWay$() {
  try {
    const stored = yield* call(loadUnderWay);
    const { purchasesAtBank } = yield* select(({ payment }: RootState) => payment);
    if (purchasesAtBank.length === 0) yield* put(setUnderWay(stored));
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

/** For the link back, which does not say whose source it is about. A card's token beside the payer stays out of it. */
export function* awaitSource$({ userGroupId }: OfPayer) {
  const { referralCode: rider } = yield* select(selectCustomer);
  const known = idsOf(yield* select(selectSourcesOf, { userGroupId }));
  yield* put(setUnderWay({ awaitedSource: { rider, userGroupId, known } }));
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
  if (!isOn(...onlyFrom)) return tellSourceNotAdded();
  yield* awaitSource$(payer);
  yield* call(openPaymentPage, address);
}

type Purchase = Pick<UnderWay['purchasesAtBank'][number], 'packageCode' | 'isPush'>;

/** A bank or a card may still pay for the last one. */
function* mayBePaid$({ packageCode }: Purchase) {
  if (yield* select(selectIsAtBank, packageCode)) return true;
  const fees = yield* select(selectSignUpCodes);
  if (fees.includes(packageCode) && (yield* select(selectCustomer)).signupFeeSettled) return true;
  return false;
}

/**
 * Whether an order may go out. Nobody pays twice unasked or another price than they saw, and nobody the sign-up fee
 * that is "settled": a bank may pay later than anybody waits for it, also while the question stands. Without an answer
 * the order has ended.
 */
export function* checkOrder$(
  { price, ...purchase }: Purchase & AsShown,
  fail: (error: unknown) => { type: string },
) {
  const paysFee = yield* select(selectIsSignUpPackage, purchase.packageCode);
  for (let isSure = false; ; isSure = true) {
    if (paysFee) {
      const rider = yield* readFirst$({ send: getCustomerApi, expect: recordOf }, fail);
      if (!rider) return undefined;
      if (rider.signupFeeSettled) return 'settled';
    }
    if (isSure || !(yield* mayBePaid$(purchase))) break;
    if (!(yield* call(askToPayAgain))) {
      yield* put(fail({}));
      return undefined;
    }
  }
  if (checkPrice(price, yield* select(selectPriceText, purchase.packageCode))) return 'wanted';
  yield* put(fail({}));
  return undefined;
}

interface BankPage extends Purchase {
  /** Without one it opens inside the app. */
  address?: string;
}

/** Sends the rider to their bank to pay. */
export function* leaveToPay$({ address, ...purchase }: BankPage) {
  const { asyncPaymentEnd, purchasesAtBank } = yield* select(({ payment }: RootState) => payment);
  const { asyncPaymentMinutesToProcess } = yield* select(selectPayment);
  const end = now() + asyncPaymentMinutesToProcess * MINUTE;
  const open = yield* select(selectAllAtBank);
  const paysFee = yield* select(selectIsSignUpPackage, purchase.packageCode);
  const { referralCode: rider } = yield* select(selectCustomer);
  // First: a phone may end the app while the rider is at the bank.
  yield* put(
    setUnderWay({
      asyncPaymentEnd: purchase.isPush ? end : asyncPaymentEnd,
      purchasesAtBank: [...open, { ...purchase, rider, paysFee, end }],
    }),
  );
  try {
    if (address) yield* call(openPaymentPage, address);
  } catch (error) {
    yield* put(setUnderWay({ asyncPaymentEnd, purchasesAtBank }));
    throw error;
  }
}
