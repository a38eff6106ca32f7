import { useMemo, useRef } from 'react';
import { usePoll } from '@/core/utils/usePoll';

/** Counts looks instead of time, because the camera reports nothing while the app stalls. */
const LOOK = 250;
const LOOKS_UNTIL_GONE = 8;

/** The camera reports a code again and again. A refused one counts again after it was out of sight for two seconds. */
export function useRefusedCode(isWatching: boolean) {
  const refused = useRef<{ code: string; misses: number }>(undefined);
  /** The code that an outage has freed. */
  const freed = useRef<string>(undefined);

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
      /** After an outage one more try follows by itself. With more, the rider would get alert after alert. */
      forgetOnce() {
        if (freed.current === refused.current?.code) return;
        freed.current = refused.current?.code;
        refused.current = undefined;
      },
      forget() {
        refused.current = undefined;
      },
      /** Called at every read. */
      isStillInSight(code: string) {
        if (refused.current?.code !== code) return false;
        refused.current.misses = 0;
        return true;
      },
    }),
    [],
  );
}
