/**
 * Gives a sandbox its own time: the real time plus an offset while it runs, and one fixed moment
 * while it is stopped.
 */
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

export const iso = (time: number) => new Date(time).toISOString();

/** The time of one sandbox: real time, which a test can move ahead or stop. */
export interface Clock {
  /** Milliseconds since 1970. */
  now(): number;
  advance(milliseconds: number): void;
  stop(): void;
  resume(): void;
}

export function createClock(): Clock {
  let ahead = 0;
  let stoppedAt: number | undefined;
  const now = () => stoppedAt ?? Date.now() + ahead;
  return {
    now,
    advance(milliseconds) {
      // Put this way round, the test refuses NaN too.
      if (!(milliseconds >= 0)) throw new RangeError('Time only moves ahead');
      ahead += milliseconds;
      // `now` ignores the offset while stopped.
      if (stoppedAt !== undefined) stoppedAt += milliseconds;
    },
    stop() {
      stoppedAt = now();
    },
    resume() {
      if (stoppedAt === undefined) return;
      // Goes on from where time stood: after 5 s stopped, the offset is 5,000 ms smaller.
      ahead = stoppedAt - Date.now();
      stoppedAt = undefined;
    },
  };
}
