import { useEffect, useState } from 'react';
import { screenReader } from '@/platform/screenReader';

/** Longer than the pause between the two taps of a double tap. */
const DOUBLE_TAP = 500;

/**
 * True for a moment after `meaning` was first drawn or has changed. Never with a screen reader: it would announce a
 * disabled control, and its users don't tap twice by mistake.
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
