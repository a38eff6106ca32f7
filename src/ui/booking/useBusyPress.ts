import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { useIsMounted } from '../components/useIsMounted';
import { useOnce } from '../components/useOnce';

/**
 * A control that loads something itself and then acts on it. It takes no second press meanwhile,
 * tells of a failure, and drops what arrives after it is gone.
 */
export function useBusyPress<Answer>(
  load: () => Promise<Answer>,
  act: (answer: Answer) => void | Promise<void>,
) {
  const isMounted = useIsMounted();

  const [press, isBusy] = useOnce(async () => {
    try {
      const answer = await load();
      if (isMounted()) await act(answer);
    } catch (failure) {
      if (isMounted()) showErrorAlert(failure);
    }
  });
  return [isBusy, press] as const;
}
