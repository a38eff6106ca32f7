import { useEffect, useRef, useState } from 'react';
import { now } from '@/core/client/clock';
import { SECOND, twoDigits } from '@/core/utils/time';

/** "59:59", "01:00:00"; days are counted in hours. */
export function countdownText(milliseconds: number): string {
  const seconds = Math.floor(Math.max(0, milliseconds) / SECOND);
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor(seconds / 60) % 60, seconds % 60];
  return (hours > 0 ? [hours, ...rest] : rest).map(twoDigits).join(':');
}

/** Milliseconds until `endTime`, updated each second. Calls `onEnd` once, when they have run out. */
export function useCountdown(endTime: string | undefined, onEnd: () => void): number | undefined {
  const end = Date.parse(endTime ?? '');
  const [time, setTime] = useState(now);
  const latestOnEnd = useRef(onEnd);
  latestOnEnd.current = onEnd;

  useEffect(() => {
    if (Number.isNaN(end)) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const tick = () => {
      const left = Math.max(0, end - now());
      setTime(end - left);
      if (left === 0 && !isOver) latestOnEnd.current();
      // The countdown goes on after its end, because the phone's clock may be wrong and then be corrected.
      isOver = left === 0;
      // The next tick comes just after the text has to change, so that no second is skipped.
      timer = setTimeout(tick, isOver ? SECOND : (left % SECOND) + 1);
    };
    tick();
    return () => clearTimeout(timer);
  }, [end]);

  return Number.isNaN(end) ? undefined : Math.max(0, end - time);
}
