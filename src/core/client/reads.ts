import { watchRider } from './tokens';
import type { Response } from './transport';

/*
 * A read that began before a write may bring back the old state, and the next save would send that to the backend. So
 * reads are repeated if a write has ended meanwhile.
 */

interface Read {
  answer: Promise<Response>;
  isRiderThere(): boolean;
}

/** Reads that are still waiting for their answer, by path. */
const reads = new Map<string, Read>();

/** How many writes have ended. */
let writes = 0;

/** Called after a write: reads that are still waiting will be repeated, and no new one joins them. */
export function outdateReads(): void {
  writes += 1;
  reads.clear();
}

/** After so many tries an older answer is better than none. */
const MOST_TRIES = 5;

/** Runs `ask`, which may send several reads, and repeats all of it if a write has ended meanwhile. */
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

/** Joins the rider's own read of the same path, if one is on its way. */
export function joined<T>(path: string, ask: () => Promise<Response<T>>): Promise<Response<T>> {
  const known = reads.get(path);
  if (known?.isRiderThere()) return known.answer as Promise<Response<T>>;
  const answer = ask().finally(() => {
    if (reads.get(path)?.answer === answer) reads.delete(path);
  });
  reads.set(path, { answer, isRiderThere: watchRider() });
  return answer;
}
