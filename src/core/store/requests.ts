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
 * How every request ends that a rider starts. The client sees to it that it ends in time; this says
 * how it ended, finds out what became of it, and tells the rider.
 */

export interface Failed {
  /** "refused": the backend said no, or nothing was sent. "unknown": it may have worked. */
  kind: 'refused' | 'unknown';
  error: unknown;
}

type Outcome<Result> = { kind: 'answered'; result: Result } | Failed;

interface Request<Body, Result> {
  send(): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a check of one's own: throws at a body of another kind. */
  expect(response: Response<Body>): Result;
}

const statusOf = (error: unknown) => (Object(error) as { status?: number }).status;

/** The backend itself said no. "Too many requests" says nothing of what was asked for. */
export function isRefusal(error: unknown): boolean {
  const status = statusOf(error) ?? 0;
  return status >= 400 && status < 500 && status !== 429;
}

/** What was asked for is no longer there: its sheet closes. */
export const isGone = (error: unknown) => statusOf(error) === 404;

/** The rider has heard nothing yet. */
function* try$<Body, Result>({ send, expect }: Request<Body, Result>) {
  try {
    return { kind: 'answered', result: expect(yield* call(send)) } as Outcome<Result>;
  } catch (error) {
    const kind = error instanceof NotSent || isRefusal(error) ? 'refused' : 'unknown';
    return { kind, error } as Outcome<Result>;
  }
}

/** One request and how it ended; puts nothing. For workflows that go on after a failure. */
export function* request$<Body, Result>(request: Request<Body, Result>) {
  const outcome = yield* try$(request);
  if (outcome.kind !== 'answered') yield* call(tellUntold, outcome.error);
  return outcome;
}

/** Says that what the rider has asked for has failed, unless they know: in the backend's words, if it has some. */
export function tellFailure({ error }: Pick<Failed, 'error'>) {
  if (isRiderTold(error)) return;
  if (!error)
    showAlert(strings('Alert.networkTimeoutTitle'), strings('Alert.slowInternetConnectionMessage'));
  else if (!showWords(error as Failure)) showErrorAlert();
}

interface Write<Body, Result> {
  /**
   * For what costs money or books: all that makes the same press the same wish. Who asks for it again after silence,
   * also in an app that was closed meanwhile, sends the same key, and `settle` looks first.
   */
  wish?: Wish;
  /** What is there before the first try, for a `settle` that can tell the new only so. */
  known?: number[];
  send(key: string): Promise<Response<Body>>;
  /** `recordOf`, `listOf`, `accepted` or a check of one's own: throws at a body of another kind. */
  expect(response: Response<Body>): Result;
  /**
   * For what can't be repeated: the read that shows whether it has worked. It answers with what it found in place
   * of the lost answer, and throws when it gets none itself.
   */
  settle?(attempt: Attempt): Promise<NoInfer<Result> | false | undefined>;
  /** Makes the action that ends the operation's progress. */
  fail(error: unknown): { type: string };
  /** What else a failure needs, such as the list that the write was about; runs before the fail action. */
  onFail?(failure: Failed): unknown;
  /** Words of its own in place of the general ones. False for a write that nobody watches, or whose screen shows the failure. */
  tell?: (() => void) | false;
}

/** Between two looks of which the first got no answer. */
const LOOK_PAUSE = 3 * SECOND;
/** After it the rider hears that nobody answers. */
const LONGEST_LOOK = 30 * SECOND;

/** Finds false where the backend says that it is not there, and nothing where a broken one can't say. */
function* look$<Result>(read: () => Promise<Result | false | undefined>) {
  try {
    const found = (yield* call(read)) || (false as const);
    // What was asked for before may not know of the write.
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

/** Whether the next press still means this try: nobody has said what became of it. */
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
  // Silence is called by its name, whatever was asked for.
  if (tell === undefined || (tell && !error)) tellFailure(outcome);
  else if (tell && !isRiderTold(error)) tell();
  return undefined;
}
