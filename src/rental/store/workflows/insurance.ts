import { select } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { selectInsurance } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/wallet/store/workflows/steps';

/** What a ride's first request says of the damage protection. The rider's record holds their choice. */
export function* insuranceOfRide$() {
  if (!(yield* select(selectIsCustomerLoaded))) yield* reloadCustomer$();
  return (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
}
