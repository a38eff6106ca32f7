import { call, delay, put, race } from 'typed-redux-saga';
import { isRefusal, recordOf } from '@/core/client/answers';
import { getTermsAndConditionsByVehicleCode } from '@/core/endpoints/customer';
import type { RentalRequest } from '@/core/records/rental';
import { setError } from '@/core/store/actions';
import type { Failed } from '@/core/store/requests';
import { SECOND } from '@/core/utils/time';
import {
  getTermsAndConditionsByVehicle,
  getTermsAndConditionsByVehicleSuccess,
  getTermsAndConditionsFail,
} from '@/signin/store/actions';

/** Short, because the rider is waiting at the vehicle. */
const TERMS_LIMIT = 2 * SECOND;

/** Loads the terms for a scanned vehicle. A failure keeps nobody from riding. */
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

/** A refusal may ask for the rider's consent: loads the terms of this vehicle, not of the last selected one. */
export function* askForTermsOf$(
  { vehicleId, vehicleCode }: Pick<RentalRequest, 'vehicleId' | 'vehicleCode'>,
  { error }: Failed,
) {
  if (!isRefusal(error)) return;
  // A scan has only the code.
  if (vehicleCode) yield* put(getTermsAndConditionsByVehicle({ vehicleCode }));
  else if (vehicleId) yield* put(getTermsAndConditionsByVehicle({ vehicleId }));
}
