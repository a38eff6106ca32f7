import { useEffect, useRef, useState } from 'react';
import { now } from '@/core/client/clock';
import { SECOND, twoDigits } from '@/core/utils/time';

/** "59:59", "01:00:00"; a day and more goes on in hours. */
export function countdownText(milliseconds: number): string {
  const seconds = Math.floor(Math.max(0, milliseconds) / SECOND);
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor(seconds / 60) % 60, seconds % 60];
  return (hours > 0 ? [hours, ...rest] : rest).map(twoDigits).join(':');
}

/**
 * Milliseconds until then, anew each second. `onEnd` is called once when they have run out: the backend may
 * be a little late, and asking it again and again would not hurry it.
 */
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
      // It may run on: the phone's clock can be set, and is wrong until the next answer.
      isOver = left === 0;
      // Just after the text has changed, so that no second is left out.
      timer = setTimeout(tick, isOver ? SECOND : (left % SECOND) + 1);
    };
    tick();
    return () => clearTimeout(timer);
  }, [end]);

  return Number.isNaN(end) ? undefined : Math.max(0, end - time);
}
