import { useEffect, useState } from 'react';
import { SETTLING_TIME } from '@/platform/doubleTap';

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
