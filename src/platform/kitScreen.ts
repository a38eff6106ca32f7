import { Platform } from 'react-native';
import { appStates } from './appState';

/** A kit's answer comes together with the app's own screen, or soon after. */
const LONGEST_SILENCE = 5000;

/**
 * Shows a screen that belongs to a kit, without counting on an answer: Android may close it from outside, and not every
 * kit hears of that. Whoever stays silent while the app's own screen is in front again counts as `closed`, and what they
 * say after all goes to `onLate`. An iPhone calls the app active under the kit's screen, too: there it tells nothing.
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
