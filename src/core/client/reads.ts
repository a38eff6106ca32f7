import { SECOND } from '../utils/time';
import { watchRider } from './tokens';
import type { Response } from './transport';

/*
 * What the rider does changes what the backend answers. No answer from before a change may come after
 * it: it would put the old state back, and the next save would send that to the backend.
 */

/** So long lists may lag behind what has been done, which is some 5 s: who looks a moment too early sees it undone. */
export const LIST_LAG = 6 * SECOND;

/** Writes that have ended, or have proved to have worked. */
let writes = 0;

/** What is on its way may not know of a write: it is asked for again. */
export function outdateReads(): void {
  writes += 1;
}

/** Where writes end all the time, an older answer is better than none. */
const MOST_TRIES = 5;

/** For what takes several reads: asks for all of it again when a write has overtaken it. */
export async function current<Result>(
  ask: () => Promise<Result>,
  tries = MOST_TRIES,
): Promise<Result> {
  const before = writes;
  const isRiderThere = watchRider();
  const result = await ask();
  if (before === writes || tries === 1 || !isRiderThere()) return result;
  return current(ask, tries - 1);
}

interface Read {
  answer: Promise<Response>;
  writesBefore: number;
  isRiderThere(): boolean;
}

/** Those on their way, by path. */
const reads = new Map<string, Read>();

/** Who asks from now on gets an answer of their own. */
export const lendNoMore = () => reads.clear();

/**
 * Joins the read of the same path that is on its way, and shares its answer, or the failure that the
 * rider was told of. One that a write has overtaken is left alone: what follows a write asks anew.
 */
export function joined<T>(path: string, ask: () => Promise<Response<T>>): Promise<Response<T>> {
  const known = reads.get(path);
  if (known?.writesBefore === writes && known.isRiderThere()) {
    return known.answer as Promise<Response<T>>;
  }
  const isRiderThere = watchRider();
  const answer = ask().finally(() => {
    if (reads.get(path)?.answer === answer) reads.delete(path);
  });
  reads.set(path, { answer, writesBefore: writes, isRiderThere });
  return answer;
}
