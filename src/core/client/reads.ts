import { watchRider } from './tokens';
import type { Response } from './transport';

/*
 * A write changes what the backend answers. A read that began before it would put the old state back, and the next save
 * would send that to the backend: so it is asked again.
 */

interface Read {
  answer: Promise<Response>;
  isRiderThere(): boolean;
}

/** Reads on their way, by path. */
const reads = new Map<string, Read>();

/** How many writes have ended. */
let writes = 0;

/** After a write: reads on their way are asked again, and nobody joins them. */
export function outdateReads(): void {
  writes += 1;
  reads.clear();
}

/** After so many tries an older answer is better than none. */
const MOST_TRIES = 5;

/** For a load of several reads: asks for all of them again when a write has ended meanwhile. */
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
