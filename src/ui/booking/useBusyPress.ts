import { tellFailure } from '@/core/store/requests';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { useIsMounted } from '../components/useIsMounted';
import { useOnce } from '../components/useOnce';

/**
 * For a control that loads something and then acts on it. Meanwhile it ignores further presses. It tells the rider of a
 * failure, and drops an answer that arrives after the control has gone.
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
      // An `Error` comes from the device and has its own message. Anything else is a failed request.
      if (error instanceof Error) showErrorAlert(error);
      else tellFailure({ error });
    }
  });
  return [isBusy, press] as const;
}
