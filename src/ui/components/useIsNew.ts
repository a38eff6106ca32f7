import { useEffect, useState } from 'react';
import { SETTLING_TIME } from '@/platform/doubleTap';

/** True for a moment after `meaning` was first drawn or has changed; never without one. */
export function useIsNew(meaning: string | number | undefined, time = SETTLING_TIME): boolean {
  const [settled, setSettled] = useState<string | number>();
  useEffect(() => {
    if (meaning === undefined) return;
    const timer = setTimeout(() => setSettled(meaning), time);
    return () => {
      clearTimeout(timer);
      setSettled(undefined);
    };
  }, [meaning, time]);
  return meaning !== undefined && meaning !== settled;
}
