import { put } from 'typed-redux-saga';
import { listOf, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import type { Asker } from '@/core/client/errorStep';
import type { Response } from '@/core/client/transport';
import { getActiveRentalApi, getRentalByIdApi } from '@/core/endpoints/rentals';
import type { Failed } from '@/core/store/requests';
import { getActiveRental, getRentalFor6sec } from '../actions';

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

/** The backend may know more than the app: it says so now, or within half a minute if nobody has answered. */
export function* refreshAfter$({ kind }: Failed) {
  yield* put(kind === 'refused' ? getActiveRental() : getRentalFor6sec());
}

/** What the rider holds now, to settle a write with. */
export const fetchHeldRentals = async () => listOf(await getActiveRentalApi());

/** One rental as it is now, also an ended or cancelled one. */
export const fetchRental = async (rentalId: number, asker?: Asker) =>
  rentalOf(await getRentalByIdApi({ rentalId }, asker));
