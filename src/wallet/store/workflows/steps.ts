import { put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import type { Response } from '@/core/client/transport';
import { DEFAULT } from '@/core/constants';
import { getCustomerApi } from '@/core/endpoints/customer';
import type { Voucher } from '@/core/records/wallet';
import type { GlobalError } from '@/core/store/actions';
import { readFirst$ } from '@/core/store/requests';
import { getDefaultBalance } from '@/core/utils/money';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectBalances } from '@/signin/store/selectors';

/** What is bought or redeemed is the rider's own, so the next ride is too. */
export function* selectPersonalAccount$() {
  if (getDefaultBalance(yield* select(selectBalances))) yield* put(setSelectedBalance(DEFAULT));
}

export const isFeeSettled = async () => recordOf(await getCustomerApi()).signupFeeSettled === true;

/**
 * Counts the rider's vouchers before a write that brings one, and answers with the read that shows
 * whether it has come. Without the count nobody could tell.
 */
export function* watchForVoucher$(
  send: () => Promise<Response<Voucher[]>>,
  isBrought: (before: Voucher[], now: Voucher[]) => boolean,
  fail: GlobalError['action'],
) {
  const before = yield* readFirst$({ send, expect: listOf }, fail);
  return before && (async () => isBrought(before, listOf(await send())));
}
