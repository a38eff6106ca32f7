import { put } from 'typed-redux-saga';
import { listOf, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import type { Asker } from '@/core/client/errorStep';
import type { Response } from '@/core/client/transport';
import { getActiveRentalApi, getRentalByIdApi } from '@/core/endpoints/rentals';
import type { Failed } from '@/core/store/requests';
import { getActiveRental } from '@/map/store/actions';
import { answerLost } from '../actions';

/**
 * A rental without an id can't be parked, ended or paid for: no success. Beside `rentalId` an answer's
 * own id may be that of the operation.
 */
export function rentalOf<Answer extends { id?: number; rentalId?: number }>(
  response: Response<Answer>,
): Answer & { id: number } {
  const rental = recordOf(response);
  const id = rental.rentalId ?? rental.id;
  if (!id) throw new UnexpectedAnswer('Expected a rental');
  return { ...rental, id };
}

/**
 * Whatever a failed write has settled, the rider's list is asked for again: the backend may know
 * something that the app does not.
 */
export function* refreshAfter$({ kind }: Failed) {
  yield* put(kind === 'refused' ? getActiveRental() : answerLost());
}

/** What the rider holds now, to settle a write with. */
export const fetchHeldRentals = async () => listOf(await getActiveRentalApi());

/** One rental as it is now, also an ended or cancelled one. */
export const fetchRental = async (rentalId: number, asker?: Asker) =>
  rentalOf(await getRentalByIdApi({ rentalId }, asker));
