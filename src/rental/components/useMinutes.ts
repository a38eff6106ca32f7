import { useEffect, useState } from 'react';

const MINUTE = 60_000;

/** Draws anew with each full minute since then: a parked vehicle may send the same record for hours. */
export function useMinutes(since: string | undefined): void {
  const [, redraw] = useState(0);
  useEffect(() => {
    const start = Date.parse(since ?? '');
    if (Number.isNaN(start)) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      const elapsed = Math.max(0, Date.now() - start);
      timer = setTimeout(tick, MINUTE - (elapsed % MINUTE));
    };
    const tick = () => {
      redraw((count) => count + 1);
      wait();
    };
    wait();
    return () => clearTimeout(timer);
  }, [since]);
}
