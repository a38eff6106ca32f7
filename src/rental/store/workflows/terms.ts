import { call, put } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getTermsAndConditionsByVehicleCode } from '@/core/endpoints/customer';
import { setError } from '@/core/store/actions';
import {
  getTermsAndConditionsByVehicleSuccess,
  getTermsAndConditionsFail,
} from '@/signin/store/actions';

/** The terms that the rider may be asked to accept for a scanned vehicle. Failing keeps nobody from riding. */
export function* getTermsAndConditionsByVehicleCode$(vehicleCode?: string) {
  if (!vehicleCode) return;
  try {
    const terms = recordOf(yield* call(getTermsAndConditionsByVehicleCode, { vehicleCode }));
    yield* put(getTermsAndConditionsByVehicleSuccess(terms));
  } catch (error) {
    yield* put(setError({ error, action: getTermsAndConditionsFail }));
  }
}
