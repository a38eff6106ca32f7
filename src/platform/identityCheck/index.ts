import { Platform } from 'react-native';
import { appStates } from '../appState';
import type { CheckOutcome, RunIdentityCheck } from './types';

/** The package has no types. */
interface Kit {
  statusDone: string;
  statusCanceled: string;
  launchVeriff(options: {
    sessionToken: string;
    branding: { primary: string };
  }): Promise<{ status: string }>;
}

async function run(token: string, primary: string): Promise<CheckOutcome> {
  try {
    const kit: Kit = require('@veriff/react-native-sdk').default;
    const { status } = await kit.launchVeriff({ sessionToken: token, branding: { primary } });
    if (status === kit.statusDone) return 'done';
    return status === kit.statusCanceled ? 'cancelled' : 'failed';
  } catch {
    return 'failed';
  }
}

/** Milliseconds. The kit answers when the app's own screen is back, or soon after. */
const LONGEST_SILENCE = 5000;

export const runIdentityCheck: RunIdentityCheck = ({ token, primary }) => {
  const outcome = run(token, primary);
  // An iPhone calls the app active even while the kit's screen covers it.
  if (Platform.OS === 'ios') return outcome;
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // A link into the app makes Android close the kit's screen, and then the kit never answers.
    const stop = appStates.subscribe((state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(end, LONGEST_SILENCE, 'cancelled');
    });
    function end(answer: CheckOutcome) {
      clearTimeout(timer);
      stop();
      resolve(answer);
    }
    outcome.then(end);
  });
};
