import { showAlert } from '../alert/index.web';
import { showStandIn } from '../standIn/index.web';
import type { BiometricOutcome, Biometrics } from './types';

/**
 * The name is the kit's own error code, as `outcomeOf` would pass it on from a phone.
 */
const failed = { name: 'lockout', message: 'Too many attempts. Try again later.' };

export const biometrics: Biometrics = {
  async authenticate({ title, reason }) {
    const outcome = await showStandIn<BiometricOutcome, never>({
      service: 'Face or fingerprint',
      details: { Title: title, Reason: reason },
      choices: [
        { text: 'Recognise', kind: 'main', answer: () => ({ kind: 'passed' }) },
        { text: 'Not set up', answer: () => ({ kind: 'notEnrolled' }) },
        { text: 'No sensor', answer: () => ({ kind: 'notSupported' }) },
        { text: 'Fail', kind: 'failure', answer: () => ({ kind: 'failed', ...failed }) },
      ],
    });
    // No answer from the dialog counts as a closed prompt.
    return outcome ?? { kind: 'cancelled' };
  },
  openSettings: async () => showAlert('Settings', 'A phone opens its settings here.'),
};
