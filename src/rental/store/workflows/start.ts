import { NotSent } from '@/core/client/transport';
import type { RentalOperation, RentalRequest } from '@/core/records/rental';
import { watchPress } from '@/core/utils/time';
import { insuranceOfRide$ } from './insurance';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

/** What comes before a ride's first request. Answers with what sends that one: not after a press that is too old. */
export function* prepareStart$({ vehicleCode }: Partial<Pick<RentalOperation, 'vehicleCode'>>) {
  const isRecent = watchPress();
  yield* getTermsAndConditionsByVehicleCode$(vehicleCode);
  const insurance = yield* insuranceOfRide$();
  return <Answer>(send: (insurance: Pick<RentalRequest, 'additions'>) => Promise<Answer>) =>
    isRecent() ? send(insurance) : Promise.reject<Answer>(new NotSent());
}
