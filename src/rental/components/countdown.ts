import { useEffect, useRef, useState } from 'react';
import { SECOND, twoDigits } from '@/core/utils/time';

/** "59:59", "01:00:00"; a day and more goes on in hours. */
export function countdownText(milliseconds: number): string {
  const seconds = Math.floor(Math.max(0, milliseconds) / SECOND);
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor(seconds / 60) % 60, seconds % 60];
  return (hours > 0 ? [hours, ...rest] : rest).map(twoDigits).join(':');
}

/**
 * Milliseconds until then, anew each second. `onEnd` is called once for each end time: the backend's
 * clock may be behind this phone's, and asking it again and again would not hurry it.
 */
export function useCountdown(endTime: string | undefined, onEnd: () => void): number | undefined {
  const end = Date.parse(endTime ?? '');
  const [now, setNow] = useState(Date.now);
  const latestOnEnd = useRef(onEnd);
  latestOnEnd.current = onEnd;

  useEffect(() => {
    if (Number.isNaN(end)) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const tick = () => {
      const left = end - Date.now();
      setNow(Date.now());
      if (left <= 0) latestOnEnd.current();
      // Just after the text has changed, so that no second is left out.
      else timer = setTimeout(tick, (left % SECOND) + 1);
    };
    tick();
    return () => clearTimeout(timer);
  }, [end]);

  return Number.isNaN(end) ? undefined : Math.max(0, end - now);
}
