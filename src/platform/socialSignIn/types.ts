export type SocialProvider = 'GOOGLE' | 'FACEBOOK' | 'APPLE';

export interface SocialAccount {
  /** For the backend, which asks the provider whose it is. */
  token: string;
  /** Only from Apple, and only the first time; each of them only if the rider shares it. */
  person?: { email?: string; firstName?: string; lastName?: string };
}

export type SocialAnswer = SocialAccount | 'cancelled' | 'notAvailable';

interface SocialSignInOptions {
  googleWebClientId: string;
  /** The kit has answered after it was taken for closed. */
  onLate?(answer: SocialAnswer): void;
}

export interface SocialSignIn {
  /** Whether this build has the provider's kit. */
  has(provider: SocialProvider): boolean;
  /** Shows the provider's own dialog, for as long as the rider takes. Rejects when the kit fails. */
  signIn(provider: SocialProvider, options: SocialSignInOptions): Promise<SocialAnswer>;
}
