import { put, select, take } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import type { Response } from '@/core/client/transport';
import { DEFAULT } from '@/core/constants';
import { getCustomerApi } from '@/core/endpoints/customer';
import type { Voucher } from '@/core/records/wallet';
import { type GlobalError, setError } from '@/core/store/actions';
import { request$, tellFailure } from '@/core/store/requests';
import { getDefaultBalance } from '@/core/utils/money';
import { setSelectedBalance } from '@/payments/store/actions';
import { getCustomer, getCustomerFail, getCustomerSuccess } from '@/signin/store/actions';
import { selectBalances } from '@/signin/store/selectors';

/** What is bought or redeemed is the rider's own, so the next ride is too. */
export function* selectPersonalAccount$() {
  if (getDefaultBalance(yield* select(selectBalances))) yield* put(setSelectedBalance(DEFAULT));
}

export function* reloadCustomer$() {
  yield* put(getCustomer({ forceReload: true }));
  yield* take([getCustomerSuccess, getCustomerFail]);
}

export const isFeeSettled = async () => recordOf(await getCustomerApi()).signupFeeSettled === true;

/**
 * Counts the rider's vouchers before a write that brings one, and answers with the read that shows
 * whether it has come. Without the count nobody could tell, so nothing may be sent: the write has
 * then failed, and the rider knows.
 */
export function* watchForVoucher$(
  send: () => Promise<Response<Voucher[]>>,
  isBrought: (before: Voucher[], now: Voucher[]) => boolean,
  fail: GlobalError['action'],
) {
  const before = yield* request$({ send, expect: listOf });
  if (before.kind === 'answered') return async () => isBrought(before.result, listOf(await send()));
  yield* put(setError({ error: before.error, action: fail }));
  tellFailure(before);
  return undefined;
}
