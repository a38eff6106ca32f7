import { askSandbox, showStandIn } from '../standIn/index.web';
import type { SocialAccount, SocialSignIn } from './types';

interface PlayedAccount {
  id: string;
  email: string;
  firstName: string;
  lastName: string;
  riderId?: number;
}

const SERVICES = { GOOGLE: 'Google', FACEBOOK: 'Facebook' };

export const socialSignIn: SocialSignIn = {
  has: (provider) => provider !== 'APPLE',

  async signIn(type) {
    if (type === 'APPLE') return 'notAvailable';
    const accounts = await askSandbox<PlayedAccount[]>(`/social-accounts/${type}`);
    // `choice` holds either the `id` of a listed account or a typed `email`; the sandbox gets it
    // together with the provider.
    const signInAs = (choice: Partial<PlayedAccount>) =>
      askSandbox<SocialAccount>('/social-sign-in', { type, ...choice });

    const answer = await showStandIn<SocialAccount | 'failed', 'email'>({
      service: SERVICES[type],
      message: 'Choose an account.',
      fields: [{ name: 'email', label: 'Another e-mail address', inputMode: 'email' }],
      choices: [
        ...accounts.map(({ id, email, firstName, lastName, riderId }) => ({
          text: `${firstName} ${lastName}`.trim() || email,
          note: `${email || 'no e-mail address'}, ${riderId ? 'has signed up' : 'new here'}`,
          answer: () => signInAs({ id }),
        })),
        { text: 'Continue', kind: 'main', answer: ({ email }) => signInAs({ email }) },
        { text: 'Fail', kind: 'failure', answer: () => 'failed' },
      ],
    });
    // The dialog returns `failed` as an ordinary answer. Thrown here, it reaches the caller as a
    // rejection, like a kit's error; no answer counts as cancelled.
    if (answer === 'failed') throw new Error(`${SERVICES[type]} has failed`);
    return answer ?? 'cancelled';
  },
};
