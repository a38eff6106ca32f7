/*
 * Loads the rider's record, their balances and the tutorials, and puts each result or failure into
 * the store. The record comes first; the balances follow from it and need the id of the closest
 * branch, which may itself have to be looked up. The loads catch their own errors, so a failed
 * balance doesn't turn a loaded record into a failed one.
 */
import { call, put, select, take } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import { getBranchBalanceApi, getTutorialsApi } from '@/core/endpoints/configuration';
import { getCustomerApi } from '@/core/endpoints/customer';
import { setError } from '@/core/store/actions';
import { setReportedRider } from '@/core/telemetry/errorReporter';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import {
  getBranchBalanceInfoFail,
  getBranchBalanceInfoSuccess,
  getCustomer,
  getCustomerFail,
  getCustomerSuccess,
  getTutorialsFail,
  getTutorialsSuccess,
} from '../actions';
import { selectCustomer, selectIsCustomerOutdated } from '../selectors';
import { emptyCustomer } from '../state';
import { findClosestBranchId$ } from './closestBranch';

/** Loads the rider's record, unless it is current, and then their balances. */
export function* getCustomer$() {
  try {
    const held = yield* select(selectCustomer);
    // A current record is not requested again, but the success action still goes out with it, and
    // the balances are loaded anew.
    const isCurrent =
      (yield* select(selectIsCustomerLoaded)) && !(yield* select(selectIsCustomerOutdated));
    // Fields that the rider has emptied are missing in the answer.
    const customer = isCurrent
      ? held
      : { ...emptyCustomer(), ...recordOf(yield* call(getCustomerApi)) };
    setReportedRider(customer);
    yield* put(getCustomerSuccess(customer));
    yield* getBranchBalanceInfo$();
  } catch (error) {
    yield* put(setError({ error, action: getCustomerFail }));
  }
}

/** Answers whether the record has come. */
export function* reloadCustomer$() {
  yield* put(getCustomer({ forceReload: true }));
  // The first outcome ends the wait, even that of a load which another workflow has started.
  return getCustomerSuccess.match(yield* take([getCustomerSuccess, getCustomerFail]));
}

export function* getBranchBalanceInfo$() {
  try {
    const branchId = yield* findClosestBranchId$();
    // Having no branch is not an error: neither action is put, so nobody can wait for one.
    if (!branchId) return;
    const balances = listOf(yield* call(getBranchBalanceApi, { branchId }));
    yield* put(getBranchBalanceInfoSuccess(balances));
  } catch (error) {
    yield* put(setError({ error, action: getBranchBalanceInfoFail }));
  }
}

export function* getTutorials$() {
  try {
    const tutorials = listOf(yield* call(getTutorialsApi));
    // An empty list puts nothing, and tutorials already held stay.
    if (tutorials.length > 0) yield* put(getTutorialsSuccess(tutorials));
  } catch (error) {
    yield* put(setError({ error, action: getTutorialsFail }));
  }
}
