import { NotSent } from '@/core/client/transport';
import type { RentalOperation, RentalRequest } from '@/core/records/rental';
import { watchPress } from '@/core/utils/time';
import { insuranceOfRide$ } from './insurance';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

type Start = Partial<Pick<RentalOperation, 'vehicleCode' | 'rentalId'>>;

/**
 * What comes before a ride's first request. Answers with what sends that one: not after a press that is too old, nor
 * without the damage protection that could not be found out, of which the rider knows.
 */
export function* prepareStart$({ vehicleCode, rentalId }: Start) {
  const isRecent = watchPress();
  yield* getTermsAndConditionsByVehicleCode$(vehicleCode);
  const insurance = yield* insuranceOfRide$(rentalId);
  return <Answer>(send: (insurance: Pick<RentalRequest, 'additions'>) => Promise<Answer>) =>
    insurance && isRecent()
      ? send(insurance)
      : Promise.reject<Answer>(new NotSent({ isTold: !insurance }));
}
