import { useEffect, useState } from 'react';
import { getDuration } from '@/core/utils/dates';

const MINUTE = 60_000;

/** "12 min" since then, anew with each full minute: a parked vehicle may send the same record for hours. */
export function useDriveTime(since: string | undefined): string | undefined {
  const start = Date.parse(since ?? '');
  const [, redraw] = useState(0);
  useEffect(() => {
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
  }, [start]);
  if (Number.isNaN(start)) return undefined;
  // The backend's clock may be ahead of the phone's: no ride has lasted less than nothing.
  return getDuration(new Date(Math.min(start, Date.now())));
}
