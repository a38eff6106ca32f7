import { isRecord } from '../utils/values';
import { NotSent, type Response } from './transport';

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

/*
 * What a failed request means: "failure" is the backend's answer, an error of these modules, or nothing when no answer
 * came.
 */

const statusOf = (failure: unknown): number => Object(failure).status ?? 0;

/** The backend has said no. 429 doesn't count, because it says nothing about what was asked for. */
export function isRefusal(failure: unknown): boolean {
  const status = statusOf(failure);
  return status >= 400 && status < 500 && status !== 429;
}

/** What the request was about no longer exists, so its sheet closes. */
export const isGone = (failure: unknown) => statusOf(failure) === 404;

/** The backend can't answer now, perhaps because it is at work on an earlier try. */
export const isBusy = (failure: unknown) => [409, 429, 503].includes(statusOf(failure));

/** A gateway answers with these when its connection to the backend breaks or takes too long. */
const LOST_ON_THE_WAY = [502, 504];

/** The backend has not said what became of the request, and may still be at work on it. */
export const isUnanswered = (failure: unknown) =>
  !failure ||
  failure instanceof UnexpectedAnswer ||
  isGarbled(failure) ||
  LOST_ON_THE_WAY.includes(statusOf(failure));

/** Nothing gets through, whatever is asked for: the phone has no connection, or the service is down. */
export const isOutage = (failure: unknown) =>
  !failure || failure instanceof NotSent || [...LOST_ON_THE_WAY, 503].includes(statusOf(failure));
