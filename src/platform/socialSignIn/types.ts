export type SocialProvider = 'GOOGLE' | 'FACEBOOK' | 'APPLE';

export interface SocialAccount {
  /** The backend asks the provider whose token it is. */
  token: string;
  /** Only from Apple, only the first time, and only the fields that the rider shares. */
  person?: { email?: string; firstName?: string; lastName?: string };
}

export type SocialAnswer = SocialAccount | 'cancelled' | 'notAvailable';

interface SocialSignInOptions {
  googleWebClientId: string;
}

export interface SocialSignIn {
  /** Whether this build has the provider's kit. */
  has(provider: SocialProvider): boolean;
  /** Shows the provider's own dialog, for as long as the rider takes. Rejects when the kit fails. */
  signIn(provider: SocialProvider, options: SocialSignInOptions): Promise<SocialAnswer>;
}
