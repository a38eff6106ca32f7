import { isRecord } from '../utils/values';
import type { Response } from './transport';

/** An answer of another kind than the call expects. It is no refusal. */
export class UnexpectedAnswer extends Error {
  override name = 'UnexpectedAnswer';
}

/**
 * The list of records that a call owes; anything else is a failure, not an empty list. Single
 * entries that are no records are left out: they would end every screen that reads the list.
 */
export function listOf<T extends object>(response: Response<T[]>): T[] {
  if (Array.isArray(response.data)) return response.data.filter(isRecord);
  throw new UnexpectedAnswer('Expected a list');
}

/** The record that a call owes. */
export function recordOf<T extends object>(response: Response<T>): T {
  if (isRecord(response.data)) return response.data;
  throw new UnexpectedAnswer('Expected a record');
}

/** For a call whose success alone counts: the details that came with it, if any. */
export function detailsOf<T extends object>(response: Response<T>): Partial<T> {
  accepted(response);
  return isRecord(response.data) ? response.data : {};
}

/** The answer broke off, or is a page of the network's own: the backend has said nothing. */
function isGarbled(answer: unknown): boolean {
  const { data } = Object(answer) as Partial<Response>;
  return typeof data === 'string' && /^\s*[{[<]/.test(data);
}

/** For a call that expects no body. */
export function accepted(answer: Response): true {
  if (isGarbled(answer)) throw new UnexpectedAnswer('Expected a whole answer');
  return true;
}

/** A gateway's: its connection to the backend broke, or its time was up. */
const LOST_ON_THE_WAY = [502, 504];

/** The backend has not said what became of the request, and may still be at work on it. */
export const isUnanswered = (failure: unknown) =>
  !failure ||
  failure instanceof UnexpectedAnswer ||
  isGarbled(failure) ||
  LOST_ON_THE_WAY.includes(Object(failure).status);
