import { call, delay, getContext, put, race, type SagaGenerator } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { mayStillArrive, UnexpectedAnswer } from '../client/answers';
import { isRiderTold, showWords, tellUntold } from '../client/errorStep';
import { answered, failed, keyFor, type Wish } from '../client/keys';
import { LIST_LAG, outdateReads } from '../client/reads';
import { ANSWER_LIMIT, type Failure, isBusy, NotSent, type Response } from '../client/transport';
import { strings } from '../texts/strings';
import { showErrorAlert } from '../utils/showErrorAlert';
import { type GlobalError, setError } from './actions';
import type { Hold } from './listeners';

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

/** For those who may find out that it has worked all the same: the rider has heard nothing yet. */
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

/** The answer without which nothing may be sent: should it fail to come, so has the write, and the rider knows. */
export function* readFirst$<Body, Result>(
  read: Request<Body, Result>,
  fail: GlobalError['action'],
) {
  const outcome = yield* request$(read);
  if (outcome.kind === 'answered') return outcome.result;
  yield* put(setError({ error: outcome.error, action: fail }));
  tellFailure(outcome);
  return undefined;
}

type Found<Result> = Result | false | null | undefined;
type Read<Result> = () => Promise<Found<Result>> | Generator<unknown, Found<Result>>;

/**
 * How a write goes out. One that costs money or books names its wish: who asks for the same again
 * after silence, also in an app that was closed meanwhile, sends the same key.
 */
export type Sending<Body> =
  | { wish?: undefined; send(): Promise<Response<Body>> }
  | { wish: Wish; send(key: string): Promise<Response<Body>> };

interface Ending<Body, Result> extends Pick<Request<Body, Result>, 'expect'> {
  /** Makes the action that ends the operation's progress. */
  fail(error: unknown): { type: string };
  /**
   * For a write that costs money or can't be repeated: the read that shows whether it has worked. It
   * answers with what it found in place of the lost answer, and throws when it gets none itself. Only
   * one write of a workflow has it.
   */
  settle?: Read<NoInfer<Result>>;
  /** That read is of a list, which may lag behind: who hears too early of a failure takes another vehicle. */
  isListed?: boolean;
  /** The button does not wait for that read. */
  isFreeAtOnce?: boolean;
  /** What else a failure needs; runs just before the fail action. */
  onFail?(failure: Failed): unknown;
  /** What a refused rider needs next. Not before they are told why, for until then it may yet prove to have worked. */
  afterRefusal?(): unknown;
  /** Words of its own in place of the general ones. False for a write that nobody watches, or whose screen shows the failure. */
  tell?: (() => void) | false;
}

type Write<Body, Result> = Sending<Body> & Ending<Body, Result>;

/** No longer: the rider may come out of a dead spot, and waits for a word. */
const LONGEST_PAUSE = 5000;
const LATE_LOOKS = [3000, 5000, 5000, 7000];
function* look$<Result>(read: Read<Result>) {
  try {
    const found = (yield* call(read as () => Promise<Found<Result>>)) as Found<Result>;
    // What was asked for while nobody knew of it may be older than the write.
    if (found) outdateReads();
    return { isAnswered: true, result: found || undefined };
  } catch (error) {
    const isOwnFault =
      error instanceof Error && !(error instanceof UnexpectedAnswer || error instanceof NotSent);
    if (isOwnFault) yield* put(setError({ error }));
    // Asking again would end the same way.
    return { isAnswered: isOwnFault || isRefusal(error) };
  }
}

function* untilAnswered$<Result>(read: Read<Result>) {
  for (let pause = 2000; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    const { isAnswered, result } = yield* look$(read);
    if (isAnswered) return result;
    yield* delay(pause);
  }
}

/** So long the rider waits at most for a word while the button is free again. */
const LONGEST_SILENCE = 2000;

/** A look while the button is free again. */
function* lookMeanwhile$<Result>(read: Read<Result>, hold: Hold | undefined) {
  const { result } = yield* look$(read);
  if (result) hold?.renew();
  return result;
}

/** The second look comes once lists must know. */
const lookTwice = <Result>(read: Read<Result>): Read<Result> =>
  function* () {
    const found = yield* call(read as () => Promise<Found<Result>>);
    if (found) return found as Found<Result>;
    yield* delay(LIST_LAG);
    return (yield* call(read as () => Promise<Found<Result>>)) as Found<Result>;
  };

function* sending$<Body>(write: Sending<Body>) {
  if (!write.wish) return write.send;
  const key = yield* call(keyFor, write.wish);
  return () => write.send(key);
}

function* sendAndSettle$<Body, Result extends object | true>(write: Write<Body, Result>) {
  const hold = yield* getContext<Hold | undefined>('hold');
  if (write.settle && hold?.earlier) {
    // It may have worked since the last look: then the rider has what they press for again.
    const { result } = yield* look$(hold.earlier as Read<Result>);
    if (result) return result;
  }

  const send = yield* sending$(write);
  const sentAt = performance.now();
  const outcome = yield* try$({ send, expect: write.expect });
  if (outcome.kind === 'answered') return outcome.result;
  const { error } = outcome;
  // After a long silence the list has had its time, and a busy backend has done nothing that it could tell of.
  const mayLag = write.isListed && !isBusy(error) && performance.now() - sentAt < ANSWER_LIMIT;
  const settle = error instanceof NotSent ? undefined : write.settle;
  const holdsButton = outcome.kind === 'unknown' && !write.isFreeAtOnce;
  if (outcome.kind === 'unknown') yield* call(tellUntold, error);
  if (settle && holdsButton) {
    const result = yield* untilAnswered$(mayLag ? lookTwice(settle) : settle);
    if (result) return result;
  }

  if (write.wish && !(error instanceof NotSent)) yield* call(failed, write.wish, error);
  if (write.onFail) yield* call(write.onFail, outcome);
  // Also after a fault: it may have struck once the write was done, and the lists show that seconds later.
  const isLate = settle && outcome.kind === 'unknown' && !isBusy(error);
  // Whoever buys again before anybody has looked may have bought already: the backend would not know the new try for the same one.
  const isForgotten = write.wish && isLate && !mayStillArrive(error);
  hold?.release(isForgotten ? lookTwice(settle) : isLate || write.wish ? settle : undefined);
  yield* put(setError({ error, action: write.fail }));

  // It may have worked before: phones repeat what got lost on the way, riders what an app was closed over.
  let pauses = isLate ? LATE_LOOKS : [];
  if (settle && !holdsButton) {
    const { result, isSlow } = yield* race({
      result: call(() => lookMeanwhile$(settle, hold)),
      isSlow: delay(LONGEST_SILENCE),
    });
    if (result) return result;
    if (isSlow) pauses = [0, ...pauses];
  }

  yield* call(tellUntold, error);
  // Silence is called by its name, whatever was asked for.
  if (write.tell === undefined || (write.tell && !error)) tellFailure(outcome);
  else if (write.tell && !isRiderTold(error)) write.tell();

  for (const pause of pauses) {
    yield* delay(pause);
    const result = settle && (yield* lookMeanwhile$(settle, hold));
    if (result) return result;
  }
  if (write.afterRefusal && isRefusal(error)) yield* call(write.afterRefusal);
  return undefined;
}

/**
 * Sends a write, once. Answers with its result when it has worked, also where only `settle` could
 * show that; the steps of success follow. Else the fail action is put, the rider knows, and the
 * workflow has nothing more to do: it may be seconds until this answers with nothing.
 */
export function* write$<Body, Result extends object | true>(
  write: Write<Body, Result>,
): SagaGenerator<Result | undefined> {
  const result = yield* sendAndSettle$(write);
  if (result && write.wish) yield* call(answered, ...write.wish);
  return result;
}
