import { put, select } from 'typed-redux-saga';
import { DEFAULT } from '@/core/constants';
import { getDefaultBalance } from '@/core/utils/money';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectBalances } from '@/signin/store/selectors';

/** Lets the rider's own account pay for the next ride, because it also gets what they buy or redeem. */
export function* selectPersonalAccount$() {
  if (getDefaultBalance(yield* select(selectBalances))) yield* put(setSelectedBalance(DEFAULT));
}
