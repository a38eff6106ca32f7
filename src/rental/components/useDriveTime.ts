import { useEffect, useState } from 'react';
import { now } from '@/core/client/clock';
import { getDuration } from '@/core/utils/dates';
import { hoursAndMinutes, MINUTE } from '@/core/utils/time';

/** The ride's start. Redraws at each full minute, because the record of a parked vehicle may not change for hours. */
function useDriveStart(since: string | undefined): Date | undefined {
  const start = Date.parse(since ?? '');
  const [, redraw] = useState(0);
  useEffect(() => {
    if (Number.isNaN(start)) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      const elapsed = Math.max(0, now() - start);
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
  // If the phone's clock is behind the backend's, the start would be in the future.
  return new Date(Math.min(start, now()));
}

/** "1 h 5 min". */
export function useDriveTime(since: string | undefined): string | undefined {
  const start = useDriveStart(since);
  return start && getDuration(start);
}

/** "1:05". */
export function useDriveClock(since: string | undefined): string | undefined {
  const start = useDriveStart(since);
  return start && hoursAndMinutes(Math.trunc((now() - start.getTime()) / MINUTE));
}
