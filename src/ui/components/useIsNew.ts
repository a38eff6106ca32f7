import { useEffect, useState } from 'react';
import { SETTLING_TIME } from '@/platform/doubleTap';
import { screenReader } from '@/platform/screenReader';

/**
 * True for a moment after `meaning` was first drawn or has changed; never without one, nor for whoever hears the app:
 * they would be told of a disabled control, and never tap twice by mistake.
 */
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
  return meaning !== undefined && meaning !== settled && !screenReader.isOn();
}
