import { watchRider } from './tokens';
import type { Response } from './transport';

/*
 * What the rider does changes what the backend answers. No answer from before a write may come after
 * it: it would put the old state back, and the next save would send that to the backend.
 */

interface Read {
  answer: Promise<Response>;
  isRiderThere(): boolean;
}

/** Those on their way, by path. */
const reads = new Map<string, Read>();

/** Writes that have ended. */
let writes = 0;

/** After a write: what is on its way is asked for again, and nobody joins it. */
export function outdateReads(): void {
  writes += 1;
  reads.clear();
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

/** Joins the same rider's read of that path if one is on its way: its answer counts for both. */
export function joined<T>(path: string, ask: () => Promise<Response<T>>): Promise<Response<T>> {
  const known = reads.get(path);
  if (known?.isRiderThere()) return known.answer as Promise<Response<T>>;
  const answer = ask().finally(() => {
    if (reads.get(path)?.answer === answer) reads.delete(path);
  });
  reads.set(path, { answer, isRiderThere: watchRider() });
  return answer;
}
