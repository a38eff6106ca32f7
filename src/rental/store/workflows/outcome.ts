import { recordOf, UnexpectedAnswer } from '../../../core/client/answers';
import type { Response } from '../../../core/client/transport';

/** A rental without an id can't be parked, ended or paid for: no success. */
export function rentalOf<Answer extends { id?: number }>(
  response: Response<Answer> | undefined,
): Answer & { id: number } {
  const rental = recordOf(response);
  if (!rental.id) throw new UnexpectedAnswer('Expected a rental');
  return rental as Answer & { id: number };
}

/**
 * Whether the backend said no. Every other failure leaves open what happened: the answer may have
 * got lost behind a request that worked.
 */
export function isRefusal(error: unknown): boolean {
  const { status } = Object(error) as { status?: number };
  return status !== undefined && status >= 400 && status < 500;
}
