import { showKit } from '../kitScreen';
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

export const runIdentityCheck: RunIdentityCheck = ({ token, primary, onLate }) =>
  showKit(() => run(token, primary), 'cancelled', onLate);
