import { select } from 'typed-redux-saga';
import { selectNavigation } from '@/core/settings/selectors';
import { getBranchBalanceInfo$ } from '@/signin/store/workflows/customer';
import { getRidePasses$ } from './packages';
import { getConstraintVouchers$ } from './vouchers';

/** All that may show what the rider has paid for. */
export function* getBought$() {
  yield* getBranchBalanceInfo$();
  yield* getConstraintVouchers$();
  if ((yield* select(selectNavigation)).ridePasses) yield* getRidePasses$();
}
