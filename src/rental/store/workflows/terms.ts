import { call, delay, put, race } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { getTermsAndConditionsByVehicleCode } from '@/core/endpoints/customer';
import { setError } from '@/core/store/actions';
import { SECOND } from '@/core/utils/time';
import {
  getTermsAndConditionsByVehicleSuccess,
  getTermsAndConditionsFail,
} from '@/signin/store/actions';

/** The rider stands at the vehicle and waits. */
const TERMS_LIMIT = 2 * SECOND;

/** The terms that the rider may be asked to accept for a scanned vehicle. Failing keeps nobody from riding. */
export function* getTermsAndConditionsByVehicleCode$(vehicleCode?: string) {
  if (!vehicleCode) return;
  try {
    const { answer } = yield* race({
      answer: call(getTermsAndConditionsByVehicleCode, { vehicleCode }),
      isLate: delay(TERMS_LIMIT),
    });
    if (answer) yield* put(getTermsAndConditionsByVehicleSuccess(recordOf(answer)));
    else yield* put(getTermsAndConditionsFail(undefined));
  } catch (error) {
    yield* put(setError({ error, action: getTermsAndConditionsFail }));
  }
}
