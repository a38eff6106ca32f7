import { tellFailure } from '@/core/store/requests';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { useIsMounted } from '../components/useIsMounted';
import { useOnce } from '../components/useOnce';

/**
 * For a control that loads something and then acts on it. It takes no second press meanwhile, tells of a failure, and
 * drops an answer that comes after it is gone.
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
    } catch (error) {
      if (!isMounted()) return;
      // A failure on the device has words of its own.
      if (error instanceof Error) showErrorAlert(error);
      else tellFailure({ error });
    }
  });
  return [isBusy, press] as const;
}
