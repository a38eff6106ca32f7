import { NotSent } from '@/core/client/transport';
import type { RentalOperation, RentalRequest } from '@/core/records/rental';
import { watchPress } from '@/core/utils/time';
import { insuranceOfRide$ } from './insurance';
import { getTermsAndConditionsByVehicleCode$ } from './terms';

/** Prepares a reservation or a start. Returns the function that sends it, unless the press is too old by then. */
export function* prepareStart$({ vehicleCode }: Partial<Pick<RentalOperation, 'vehicleCode'>>) {
  const isRecent = watchPress();
  yield* getTermsAndConditionsByVehicleCode$(vehicleCode);
  const insurance = yield* insuranceOfRide$();
  return <Answer>(send: (insurance: Pick<RentalRequest, 'additions'>) => Promise<Answer>) =>
    isRecent() ? send(insurance) : Promise.reject<Answer>(new NotSent());
}
