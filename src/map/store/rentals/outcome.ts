import { put } from 'typed-redux-saga';
import { listOf, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import type { Asker } from '@/core/client/errorStep';
import type { Response } from '@/core/client/transport';
import { getActiveRentalApi, getRentalByIdApi } from '@/core/endpoints/rentals';
import type { RentalOperationAnswer } from '@/core/records/rental';
import type { Failed } from '@/core/store/requests';
import { getActiveRental, getRentalFor6sec } from '../actions';

/** Some backends call a rented vehicle's benefits `benefit`, and send its whole end station in place of the id. */
function inUsualForm<Answer extends RentalOperationAnswer>(rental: Answer): Answer {
  if (!rental.vehicle) return rental;
  const vehicle = { ...rental.vehicle };
  const { benefit, endStation } = vehicle;
  if (benefit?.length) vehicle.benefits = benefit;
  if (endStation) vehicle.endStation = Object(endStation).id ?? endStation;
  return { ...rental, vehicle };
}

/**
 * The rental in an answer. Without an id it could not be parked, ended or paid, so the answer counts as a failure. If
 * there is a `rentalId`, `id` may be that of the operation.
 */
export function rentalOf<Answer extends RentalOperationAnswer>(
  response: Response<Answer>,
): Answer & { id: number } {
  const rental = recordOf(response);
  const id = rental.rentalId ?? rental.id;
  if (!id) throw new UnexpectedAnswer('Expected a rental');
  return { ...inUsualForm(rental), id };
}

/**
 * Loads the rider's rentals: at once after a refusal, or every few seconds for half a minute if no clear answer came.
 */
export function* refreshAfter$({ kind }: Failed) {
  yield* put(kind === 'refused' ? getActiveRental() : getRentalFor6sec());
}

/** The rider's rentals as they are now, to settle a write. */
export const fetchHeldRentals = async () => listOf(await getActiveRentalApi()).map(inUsualForm);

/** One rental as it is now, also an ended or cancelled one. */
export const fetchRental = async (rentalId: number, asker?: Asker) =>
  rentalOf(await getRentalByIdApi({ rentalId }, asker));
