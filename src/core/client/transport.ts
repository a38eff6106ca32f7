import { isUnsafeKey } from '../utils/unsafeKeys';
import { isRecord } from '../utils/values';
import { readClock } from './clock';

export interface Response<T = unknown> {
  data: T;
  status: number;
  headers: Record<string, string>;
}

/** What a failed call rejects with when the backend answered. */
export type Failure = Response<Partial<ErrorResponse> | undefined>;

/** The backend's error body. */
export interface ErrorResponse {
  errorCode: string;
  errorMessage: string;
  userMessage: string;
}

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

interface TransportRequest {
  method: Method;
  url: string;
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds after which the request is given up. */
  timeout?: number;
  /** The request goes to the tenant's own services, whose dates set the clock. */
  isBackend?: boolean;
  /** For settings, where null switches something off. */
  keepsNulls?: boolean;
}

/** No answer came: no connection, a name that does not resolve, or the time was up. */
class NoAnswer extends Error {
  override name = 'NoAnswer';
}

/** Nothing was sent: the phone is offline, or the tenant or the token could not be found out. */
export class NotSent extends Error {
  override name = 'NotSent';
  readonly isTold: boolean;

  constructor({ isTold = false } = {}) {
    super('Not sent');
    this.isTold = isTold;
  }
}

/** How long the app waits for an answer, in milliseconds. */
export const ANSWER_LIMIT = 20_000;
/** For uploads, and for payments, which wait for a bank. */
export const LONG_ANSWER_LIMIT = 60_000;

/**
 * Leaves out null fields: they mean the same as missing ones, and defaults apply only to those. Entries of a list keep
 * their places. A reviver for `JSON.parse` would take ten times as long.
 */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls);
  if (!isRecord(value)) return value;
  const whole: Record<string, unknown> = {};
  for (const field in value) {
    if (value[field] !== null && !isUnsafeKey(field)) whole[field] = withoutNulls(value[field]);
  }
  return whole;
}

/** An answer whose text has none of these needs no `withoutNulls`. "\\u" may begin an escaped letter of the others. */
const SIGNS = ['null', 'proto', 'constructor', '\\u'];

/** A body that isn't JSON is returned as text. */
export function parseBody(text: string, keepsNulls = false): unknown {
  if (text === '') return '';
  try {
    const body = JSON.parse(text);
    // Walking through thousands of vehicles takes as long as parsing them.
    return !keepsNulls && SIGNS.some((sign) => text.includes(sign)) ? withoutNulls(body) : body;
  } catch {
    return text;
  }
}

/**
 * One HTTP exchange, without any of the client's steps. Resolves with every answer, whatever its
 * status.
 */
export async function exchange(request: TransportRequest): Promise<Response> {
  const abort = new AbortController();
  const timer = request.timeout ? setTimeout(() => abort.abort(), request.timeout) : undefined;
  const start = performance.now();
  try {
    const answer = await fetch(request.url, {
      method: request.method,
      headers: request.headers,
      body: request.body,
      signal: abort.signal,
    });
    if (request.isBackend) readClock(answer.headers.get('date'), performance.now() - start);
    const text = await answer.text();
    const headers: Record<string, string> = {};
    answer.headers.forEach((value, name) => {
      headers[name] = value;
    });
    return { data: parseBody(text, request.keepsNulls), status: answer.status, headers };
  } catch {
    // The original error may contain the whole address with its values, so it isn't passed on.
    throw new NoAnswer('No answer');
  } finally {
    clearTimeout(timer);
  }
}

/** The backend's code for the reason of a refusal. */
export const errorCodeOf = (failure: unknown) =>
  (Object(failure) as Partial<Failure>).data?.errorCode;

export const isSuccess = ({ status }: Response) => status >= 200 && status < 300;
