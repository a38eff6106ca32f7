import { useEffect, useRef } from 'react';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { useOnce } from '../components/useOnce';

/**
 * A control that loads something itself and then acts on it. It takes no second press meanwhile,
 * tells of a failure, and drops what arrives after it is gone.
 */
export function useBusyPress<Answer>(
  load: () => Promise<Answer>,
  act: (answer: Answer) => void | Promise<void>,
) {
  const now = useRef({ isMounted: false }).current;
  useEffect(() => {
    now.isMounted = true;
    return () => {
      now.isMounted = false;
    };
  }, [now]);

  const [press, isBusy] = useOnce(async () => {
    try {
      const answer = await load();
      if (now.isMounted) await act(answer);
    } catch (failure) {
      if (now.isMounted) showErrorAlert(failure);
    }
  });
  return [isBusy, press] as const;
}
