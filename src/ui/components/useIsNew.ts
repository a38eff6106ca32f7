import { useEffect, useState } from 'react';
import { screenReader } from '@/platform/screenReader';

/** Longer than the pause between the two taps of a double tap. */
const DOUBLE_TAP = 500;

/**
 * True for a moment after `meaning` was first drawn or has changed. Never for riders with a screen reader: they would
 * hear of a disabled control, and don't tap twice by mistake.
 */
export function useIsNew(meaning: string | undefined, time = DOUBLE_TAP): boolean {
  const [settled, setSettled] = useState<string>();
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
