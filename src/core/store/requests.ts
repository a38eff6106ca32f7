import { call, delay, put, race, type SagaGenerator } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { isUnanswered } from '../client/answers';
import { isRiderTold, showWords, tellUntold } from '../client/errorStep';
import { type Attempt, beginTry, forgetTry, type Wish } from '../client/keys';
import { outdateReads } from '../client/reads';
import { type Failure, isBusy, NotSent, type Response } from '../client/transport';
import { strings } from '../texts/strings';
import { showErrorAlert } from '../utils/showErrorAlert';
import { SECOND } from '../utils/time';
import { setError } from './actions';

/*
 * How workflows send requests that a rider waits for, find out how they ended, and tell the rider.
 */

export interface Failed {
  /** "refused": the backend said no, or nothing was sent. "unknown": it may have worked. */
  kind: 'refused' | 'unknown';
  error: unknown;
}

type Outcome<Result> = { kind: 'answered'; result: Result } | Failed;

interface Request<Body, Result> {
  send(): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a check of its own. Throws at a body of another kind. */
  expect(response: Response<Body>): Result;
}

const statusOf = (error: unknown) => (Object(error) as { status?: number }).status;

/** The backend has refused the request. 429 is no refusal: it says nothing about what was asked for. */
export function isRefusal(error: unknown): boolean {
  const status = statusOf(error) ?? 0;
  return status >= 400 && status < 500 && status !== 429;
}

/** The object of the request is gone: its sheet closes. */
export const isGone = (error: unknown) => statusOf(error) === 404;

/** Tells the rider nothing yet. */
function* try$<Body, Result>({ send, expect }: Request<Body, Result>) {
  try {
    return { kind: 'answered', result: expect(yield* call(send)) } as Outcome<Result>;
  } catch (error) {
    const kind = error instanceof NotSent || isRefusal(error) ? 'refused' : 'unknown';
    return { kind, error } as Outcome<Result>;
  }
}

/** Sends one request and says how it ended; puts no action. For workflows that go on after a failure. */
export function* request$<Body, Result>(request: Request<Body, Result>) {
  const outcome = yield* try$(request);
  if (outcome.kind !== 'answered') yield* call(tellUntold, outcome.error);
  return outcome;
}

/** Tells the rider of a failure that they have not read yet, in the backend's words if it has some. */
export function tellFailure({ error }: Pick<Failed, 'error'>) {
  if (isRiderTold(error)) return;
  if (!error)
    showAlert(strings('Alert.networkTimeoutTitle'), strings('Alert.slowInternetConnectionMessage'));
  else if (!showWords(error as Failure)) showErrorAlert();
}

interface Write<Body, Result> {
  /**
   * For what costs money or books: all that makes the next press the same wish. The same wish again, within ten minutes
   * of silence and also after a restart, looks first and sends the same key.
   */
  wish?: Wish;
  /** The ids that were there before the first try, for a `settle` that can tell the new one only by them. */
  known?: number[];
  send(key: string): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a check of its own. Throws at a body of another kind. */
  expect(response: Response<Body>): Result;
  /**
   * For writes that can't be repeated: the read that shows whether this one has worked. It answers with what stands in
   * for the lost answer, and throws when it gets no answer itself.
   */
  settle?(attempt: Attempt): Promise<NoInfer<Result> | false | undefined>;
  /** Makes the action that ends the operation. */
  fail(error: unknown): { type: string };
  /** What else a failure needs, such as a fresh list; runs before the fail action. */
  onFail?(failure: Failed): unknown;
  /** Other words for the failure. False for a write that no rider watches, or whose screen shows it. */
  tell?: (() => void) | false;
}

/** Between two looks, while nobody answers. */
const LOOK_PAUSE = 3 * SECOND;
/** After this the rider reads that nobody answers. */
const LONGEST_LOOK = 30 * SECOND;

/** False when the backend says that it has not worked, nothing when it can't say. */
function* look$<Result>(read: () => Promise<Result | false | undefined>) {
  try {
    const found = (yield* call(read)) || (false as const);
    // Reads on their way may not know of the write yet.
    if (found) outdateReads();
    return { found };
  } catch (error) {
    const isSilence = !error || error instanceof NotSent;
    if (isSilence) return undefined;
    yield* put(setError({ error }));
    return { found: isRefusal(error) ? (false as const) : undefined };
  }
}

function* untilAnswered$<Result>(read: () => Promise<Result | false | undefined>) {
  for (;;) {
    const look = yield* look$(read);
    if (look) return look.found;
    yield* delay(LOOK_PAUSE);
  }
}

/** Whether the next press still means this try: its outcome is unknown. */
const staysOpen = (error: unknown, { isRepeated }: Attempt) =>
  isUnanswered(error) || (isRepeated && (isBusy(error) || error instanceof NotSent));

/**
 * Sends a write, once. Answers with its result when it has worked, also where only `settle` could
 * show that; the steps of success follow. Else the fail action is put, the rider knows, and the
 * workflow has nothing more to do.
 */
export function* write$<Body, Result extends object | true>({
  wish,
  known,
  send,
  expect,
  settle,
  fail,
  onFail,
  tell,
}: Write<Body, Result>): SagaGenerator<Result | undefined> {
  const attempt = yield* call(beginTry, wish, known);
  const read = settle && (() => settle(attempt));
  const forget$ = () => (wish ? forgetTry(...wish) : undefined);

  if (read && attempt.isRepeated) {
    const earlier = yield* look$(read);
    if (earlier?.found) {
      yield* call(forget$);
      return earlier.found;
    }
  }
  const outcome = yield* try$({ send: () => send(attempt.key), expect });
  if (outcome.kind === 'answered') {
    yield* call(forget$);
    return outcome.result;
  }
  const { error } = outcome;
  let isOpen = staysOpen(error, attempt);
  if (read && outcome.kind === 'unknown') {
    const { found } = yield* race({
      found: call(() => untilAnswered$(read)),
      isLate: delay(LONGEST_LOOK),
    });
    if (found) {
      yield* call(forget$);
      return found;
    }
    isOpen ||= found === undefined;
  }
  if (!isOpen) yield* call(forget$);

  yield* call(tellUntold, error);
  if (onFail) yield* call(onFail, outcome);
  yield* put(setError({ error, action: fail }));
  // Silence has words of its own, whatever was asked for.
  if (tell === undefined || (tell && !error)) tellFailure(outcome);
  else if (tell && !isRiderTold(error)) tell();
  return undefined;
}
