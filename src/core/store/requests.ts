import { call, delay, put, race, type SagaGenerator } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { isBusy, isRefusal, isUnanswered } from '../client/answers';
import { isRiderTold, showWords, tellUntold } from '../client/errorStep';
import { type Attempt, beginTry, forgetTry, type Wish } from '../client/keys';
import { outdateReads } from '../client/reads';
import { type Failure, NotSent, type Response } from '../client/transport';
import { strings } from '../texts/strings';
import { showErrorAlert } from '../utils/showErrorAlert';
import { SECOND } from '../utils/time';
import { setError } from './actions';

/*
 * How workflows send requests that a rider waits for. When one fails:
 *
 * 1. The client only marks the failure. It tells the rider itself if the phone is offline, or if a request about a
 *    rental took longer than the tenant allows.
 * 2. If the write may have worked, `write$` looks whether it has.
 * 3. Unless it has, `tellUntold` shows the backend's words.
 * 4. A rider who has read nothing yet is told by `tellFailure`, or in the workflow's own words.
 */

export interface Failed {
  /** "refused": the backend said no, or nothing was sent. "unknown": it may have worked. */
  kind: 'refused' | 'unknown';
  error: unknown;
}

type Outcome<Result> = { kind: 'answered'; result: Result } | Failed;

interface Request<Body, Result> {
  send(): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a similar function. Throws if the body is of another kind. */
  expect(response: Response<Body>): Result;
}

/** Sends the request, and doesn't tell the rider yet how it ended. */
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
   * For payments and bookings: everything that makes the next press the same wish. If no answer came, the same wish
   * within ten minutes, even after a restart, first looks whether the write has worked. If not, it sends the same key
   * again.
   */
  wish?: Wish;
  /** The ids that existed before the first try, if `settle` can recognise the new record only by them. */
  known?: number[];
  send(key: string): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a similar function. Throws if the body is of another kind. */
  expect(response: Response<Body>): Result;
  /**
   * For writes that must not be done twice: a read that shows whether this one has worked. Resolves with what replaces
   * the lost answer, or with nothing if the write hasn't worked. Rejects if it gets no answer itself.
   */
  settle?(attempt: Attempt): Promise<NoInfer<Result> | false | undefined>;
  /** Makes the action that ends the operation. */
  fail(error: unknown): { type: string };
  /** What else a failure needs, such as a fresh list; runs before the fail action. */
  onFail?(failure: Failed): unknown;
  /**
   * Tells the rider of the failure in other words. False for a write that no rider waits for, or whose screen shows the
   * failure.
   */
  tell?: (() => void) | false;
}

/** The pause between two looks, as long as no answer comes. */
const LOOK_PAUSE = 3 * SECOND;
/** After this time the rider is told that there is no answer. */
const LONGEST_LOOK = 30 * SECOND;

/**
 * Looks once whether a write has worked. `found` is false if it hasn't, and undefined if the backend can't say. Returns
 * nothing if no answer came.
 */
function* look$<Result>(read: () => Promise<Result | false | undefined>) {
  try {
    const found = (yield* call(read)) || (false as const);
    // Reads that began earlier may not include the write yet.
    if (found) outdateReads();
    return { found };
  } catch (error) {
    // Not `isOutage`: each press would stay busy for half a minute while the backend is down.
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

/** Whether the next press repeats this try, because its outcome is unknown. */
const staysOpen = (error: unknown, { isRepeated }: Attempt) =>
  isUnanswered(error) || (isRepeated && (isBusy(error) || error instanceof NotSent));

/**
 * Sends a write once. Returns its result if it has worked, even if only `settle` could show that. Otherwise the fail
 * action has been put, the rider has been told, and the workflow has nothing more to do.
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
  // A missing answer has a message of its own, whatever the request was.
  if (tell === undefined || (tell && !error)) tellFailure(outcome);
  else if (tell && !isRiderTold(error)) tell();
  return undefined;
}
