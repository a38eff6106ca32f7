import { useEffect, useRef, useState } from 'react';
import { showErrorAlert } from '@/core/utils/showErrorAlert';

/**
 * A control that loads something itself and then acts on it. It takes no second press meanwhile,
 * tells of a failure, and drops what arrives after it is gone.
 */
export function useBusyPress<Answer>(
  load: () => Promise<Answer>,
  act: (answer: Answer) => void | Promise<void>,
) {
  const [isBusy, setIsBusy] = useState(false);
  const now = useRef({ isBusy: false, isMounted: false }).current;
  useEffect(() => {
    now.isMounted = true;
    return () => {
      now.isMounted = false;
    };
  }, [now]);

  async function press() {
    if (now.isBusy) return;
    now.isBusy = true;
    setIsBusy(true);
    try {
      const answer = await load();
      if (now.isMounted) await act(answer);
    } catch (failure) {
      if (now.isMounted) showErrorAlert(failure);
    } finally {
      now.isBusy = false;
      setIsBusy(false);
    }
  }
  return [isBusy, press] as const;
}
