import { useCallback, useRef, useState } from 'react';

/**
 * For a press that takes time or costs money. Busy until its work is done. Further presses are ignored, even before the
 * button is drawn as busy.
 */
export function useOnce(work: () => Promise<void>): [press: () => void, isBusy: boolean] {
  const [isBusy, setIsBusy] = useState(false);
  const isRunning = useRef(false);
  const latest = useRef(work);
  latest.current = work;
  const press = useCallback(async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    try {
      await latest.current();
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  }, []);
  return [press, isBusy];
}
