import { useEffect, useState } from 'react';

/** Longer than the pause between the two taps of a double tap. */
const SETTLING_TIME = 500;

/** True for a moment after `meaning` was first drawn or has changed; never without one. */
export function useIsNew(meaning: string | undefined): boolean {
  const [settled, setSettled] = useState<string>();
  useEffect(() => {
    if (meaning === undefined) return;
    const timer = setTimeout(() => setSettled(meaning), SETTLING_TIME);
    return () => {
      clearTimeout(timer);
      setSettled(undefined);
    };
  }, [meaning]);
  return meaning !== undefined && meaning !== settled;
}
