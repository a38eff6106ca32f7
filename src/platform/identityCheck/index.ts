import { showOver } from '../doubleTap';
import type { RunIdentityCheck } from './types';

/** The package has no types. */
interface Kit {
  statusDone: string;
  statusCanceled: string;
  launchVeriff(options: {
    sessionToken: string;
    branding: { primary: string };
  }): Promise<{ status: string }>;
}

export const runIdentityCheck: RunIdentityCheck = async ({ token, primary }) => {
  try {
    const kit: Kit = require('@veriff/react-native-sdk').default;
    const { status } = await showOver(() =>
      kit.launchVeriff({ sessionToken: token, branding: { primary } }),
    );
    if (status === kit.statusDone) return 'done';
    return status === kit.statusCanceled ? 'cancelled' : 'failed';
  } catch {
    return 'failed';
  }
};
