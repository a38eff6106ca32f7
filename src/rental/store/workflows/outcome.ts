import { call, delay, put, race } from 'typed-redux-saga';
import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { ANSWER_LIMIT, type Response } from '@/core/client/transport';
import { setNetworkRequestError } from '@/core/store/actions';
import { getActiveRental } from '@/map/store/actions';
import { answerLost } from '../actions';

/** Sends what changes a rental. Silence ends like a lost answer: it must not hold the rider's buttons for ever. */
export function* send$<Request, Answer>(
  api: (request: Request) => Promise<Answer>,
  request: Request,
) {
  const { answer, late } = yield* race({ answer: call(api, request), late: delay(ANSWER_LIMIT) });
  if (late) yield* put(setNetworkRequestError(true));
  return answer;
}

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

/**
 * Asks how things stand after a failure, also after a refusal: the backend knows something that the
 * app does not, or heard the request twice. Phones repeat by themselves what got lost on the way.
 */
export const refreshAfter = (error: unknown) =>
  isRefusal(error) ? getActiveRental() : answerLost();
