import { Platform } from 'react-native';
import { appStates } from './appState';

/** Milliseconds. A kit answers when the app's own screen is back, or soon after. */
const LONGEST_SILENCE = 5000;

/**
 * Shows a kit's own screen and waits for its answer. Android may close that screen, and not every kit notices. So if
 * the app's own screen is back and the kit says nothing, this resolves with `closed`, and a later answer goes to
 * `onLate`. This is not for iPhones, which call the app active even while the kit's screen covers it.
 */
export async function showKit<Answer>(
  show: () => Promise<Answer>,
  closed: Answer,
  onLate?: (answer: Answer) => void,
): Promise<Answer> {
  if (Platform.OS === 'ios') return show();
  let isClosed = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stop = () => {};
  const silence = new Promise<Answer>((resolve) => {
    stop = appStates.subscribe((state) => {
      clearTimeout(timer);
      if (state !== 'active') return;
      timer = setTimeout(() => {
        isClosed = true;
        resolve(closed);
      }, LONGEST_SILENCE);
    });
  });
  const answer = show();
  answer.then((late) => isClosed && onLate?.(late)).catch(() => {});
  try {
    return await Promise.race([answer, silence]);
  } finally {
    clearTimeout(timer);
    stop();
  }
}
