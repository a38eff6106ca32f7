import { put, select } from 'typed-redux-saga';
import { DEFAULT } from '@/core/constants';
import { getDefaultBalance } from '@/core/utils/money';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectBalances } from '@/signin/store/selectors';

/** Purchases are the rider's own, so the next ride is paid by them, too. */
export function* selectPersonalAccount$() {
  if (getDefaultBalance(yield* select(selectBalances))) yield* put(setSelectedBalance(DEFAULT));
}
