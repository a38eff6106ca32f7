import { select } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectIsInsuranceActiveSettings } from '@/core/settings/selectors';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { selectInsurance } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';

/** What a ride's first request says of the damage protection: the rider's record alone holds their choice. */
export function* insuranceOfRide$() {
  const isOffered = yield* select(selectIsInsuranceActiveSettings);
  if (isOffered && !(yield* select(selectIsCustomerLoaded))) yield* reloadCustomer$();
  return (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
}
