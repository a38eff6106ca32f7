/*
 * Refreshes the balance, both kinds of voucher and, if the navigation settings include them, the
 * ride passes, strictly one after another, because each `yield*` waits for the workflow before it.
 */
import { select } from 'typed-redux-saga';
import { selectNavigation } from '@/core/settings/selectors';
import { getBranchBalanceInfo$ } from '@/signin/store/workflows/customer';
import { getVouchers } from '../actions';
import { getRidePasses$ } from './packages';
import { getConstraintVouchers$, getVouchers$ } from './vouchers';

/** All that may show what the rider has paid for. */
export function* getBought$() {
  yield* getBranchBalanceInfo$();
  yield* getConstraintVouchers$();
  yield* getVouchers$(getVouchers({ page: 0 }));
  if ((yield* select(selectNavigation)).ridePasses) yield* getRidePasses$();
}
