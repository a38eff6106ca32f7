import { select } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectCustomer, selectInsurance } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/wallet/store/workflows/steps';

/** What a ride's first request says of the damage protection. The rider's record holds their choice. */
export function* insuranceOfRide$() {
  if (!(yield* select(selectCustomer)).referralCode) yield* reloadCustomer$();
  return (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
}
