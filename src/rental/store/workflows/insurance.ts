import { select } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectIsInsuranceActiveSettings } from '@/core/settings/selectors';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { selectInsurance } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';

/** The `additions` of a reservation or a start, by the rider's choice of damage protection. */
export function* insuranceOfRide$() {
  const isOffered = yield* select(selectIsInsuranceActiveSettings);
  if (isOffered && !(yield* select(selectIsCustomerLoaded))) yield* reloadCustomer$();
  return (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
}
