import { useMemo, useRef } from 'react';
import { usePoll } from '@/core/utils/usePoll';

/** Counted, not read from the clock: while the app stalls, the camera reports nothing either. */
const LOOK = 250;
const LOOKS_UNTIL_GONE = 8;

/**
 * The camera reports a code again and again. One that has led nowhere counts anew only after it has
 * been out of sight for two seconds while the camera was watching.
 */
export function useRefusedCode(isWatching: boolean) {
  const refused = useRef<{ code: string; misses: number }>(undefined);

  const countMiss = () => {
    if (!refused.current) return;
    refused.current.misses += 1;
    if (refused.current.misses >= LOOKS_UNTIL_GONE) refused.current = undefined;
  };
  usePoll(countMiss, { pause: LOOK, isOn: isWatching, waitsFirst: true });

  return useMemo(
    () => ({
      refuse(code: string) {
        refused.current = { code, misses: 0 };
      },
      /** To be asked at every read. */
      isStillInSight(code: string) {
        if (refused.current?.code !== code) return false;
        refused.current.misses = 0;
        return true;
      },
    }),
    [],
  );
}
