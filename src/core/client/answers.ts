import { isRecord } from '../utils/values';
import type { Response } from './transport';

/** The backend has answered, but with something other than the call expects. That is not a refusal. */
export class UnexpectedAnswer extends Error {
  override name = 'UnexpectedAnswer';
}

/**
 * The list of records in an answer. Anything else is a failure, not an empty list. Entries that are not records are
 * left out, because they would crash every screen that reads the list.
 */
export function listOf<T extends object>(response: Response<T[]>): T[] {
  if (Array.isArray(response.data)) return response.data.filter(isRecord);
  throw new UnexpectedAnswer('Expected a list');
}

/** The record in an answer; anything else is a failure. */
export function recordOf<T extends object>(response: Response<T>): T {
  if (isRecord(response.data)) return response.data;
  throw new UnexpectedAnswer('Expected a record');
}

/** For a call that only has to succeed: the fields that came with the answer, if any. */
export function detailsOf<T extends object>(response: Response<T>): Partial<T> {
  accepted(response);
  return isRecord(response.data) ? response.data : {};
}

/**
 * The body should be JSON but was cut off, or it is a web page that the network itself has sent. Either way the backend
 * has said nothing.
 */
function isGarbled(answer: unknown): boolean {
  const { data } = Object(answer) as Partial<Response>;
  return typeof data === 'string' && /^\s*[{[<]/.test(data);
}

/** For a call that expects no body. */
export function accepted(answer: Response): true {
  if (isGarbled(answer)) throw new UnexpectedAnswer('Expected a whole answer');
  return true;
}

/** A gateway answers with these when its connection to the backend breaks or takes too long. */
const LOST_ON_THE_WAY = [502, 504];

/** The backend has not said what became of the request, and may still be at work on it. */
export const isUnanswered = (failure: unknown) =>
  !failure ||
  failure instanceof UnexpectedAnswer ||
  isGarbled(failure) ||
  LOST_ON_THE_WAY.includes(Object(failure).status);
