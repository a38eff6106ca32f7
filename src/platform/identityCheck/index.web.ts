/*
 * Lets the user of a browser decide the identity check by a button. Three choices send their
 * decision to the sandbox and end as "done", even a rejection, because the outcome only says that
 * the check was finished.
 */
import { askSandbox, showStandIn } from '../standIn/index.web';
import type { CheckOutcome, RunIdentityCheck } from './types';

export const runIdentityCheck: RunIdentityCheck = async ({ token }) => {
  // Returns a function, so that nothing is sent before its button is chosen.
  const finish = (decision: string) => async (): Promise<CheckOutcome> => {
    await askSandbox('/verification/finish', { token, decision });
    return 'done';
  };
  const outcome = await showStandIn<CheckOutcome, never>({
    service: 'Identity check',
    message:
      'On a phone it takes pictures of your license and of you. The decision follows 30 seconds later.',
    choices: [
      { text: 'Pass', kind: 'main', answer: finish('VERIFIED') },
      { text: 'Retry', answer: finish('RETRY') },
      { text: 'Reject', answer: finish('REJECTED') },
      { text: 'Fail', kind: 'failure', answer: () => 'failed' },
    ],
  });
  return outcome ?? 'cancelled';
};
