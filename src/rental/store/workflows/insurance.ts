import { delay, race, select, take } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { SECOND } from '@/core/utils/time';
import { editCustomerFail, editCustomerSuccess } from '@/signin/store/actions';
import { selectEditInProgress, selectInsurance } from '@/signin/store/selectors';
import { reloadCustomer$ } from '@/wallet/store/workflows/steps';

const SAVING_LIMIT = 20 * SECOND;

/** What a ride's first request says of the damage protection. The rider's record holds their choice. */
export function* insuranceOfRide$() {
  if (!(yield* select(selectIsCustomerLoaded))) yield* reloadCustomer$();
  // The sheet that switches it leads back to the vehicle at once.
  if (yield* select(selectEditInProgress)) {
    yield* race({
      isSaved: take([editCustomerSuccess, editCustomerFail]),
      isLate: delay(SAVING_LIMIT),
    });
  }
  return (yield* select(selectInsurance)) ? { additions: [INSURANCE] } : {};
}
