import type { Response } from './transport';

/** The backend answered with something else than it owes; told apart from a refusal by its kind. */
export class UnexpectedAnswer extends Error {
  override name = 'UnexpectedAnswer';
}

/** The list that a call owes; anything else is a failure, not an empty list. */
export function listOf<T>(response: Response<T[]> | undefined): T[] {
  if (Array.isArray(response?.data)) return response.data;
  throw new UnexpectedAnswer('Expected a list');
}

/** The record that a call owes. */
export function recordOf<T extends object>(response: Response<T> | undefined): T {
  const data = response?.data;
  if (typeof data === 'object' && data !== null && !Array.isArray(data)) return data;
  throw new UnexpectedAnswer('Expected a record');
}
