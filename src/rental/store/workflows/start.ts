import { NotSent } from '@/core/client/transport';
import type { RentalRequest } from '@/core/records/rental';
import { watchPress } from '@/core/utils/time';
import { insuranceOfRide$ } from './insurance';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

/**
 * What comes before a ride's first request. Answers with what sends that one: not after a press that is too old, nor
 * without the damage protection that could not be found out, of which the rider knows.
 */
export function* prepareStart$(vehicleCode?: string) {
  const isRecent = watchPress();
  yield* getTermsAndConditionsByVehicleCode$(vehicleCode);
  const insurance = yield* insuranceOfRide$();
  return <Answer>(send: (insurance: Pick<RentalRequest, 'additions'>) => Promise<Answer>) =>
    insurance && isRecent()
      ? send(insurance)
      : Promise.reject<Answer>(new NotSent({ isTold: !insurance }));
}
