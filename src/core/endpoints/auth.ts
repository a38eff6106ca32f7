import { network } from '../client/network';
import {
  LOGIN_SOCIAL,
  OPEN_ID_TOKEN_EXCHANGE,
  SIGN_IN_AUTH,
  SIGN_IN_WITH_PHONE,
} from '../client/paths';
import type { SignInAnswer } from '../client/tokens';
import type { SocialSignIn } from '../records/customer';

export const signInAuthApi = (form: { email: string; password: string }) =>
  network.post<SignInAnswer>(SIGN_IN_AUTH, form);

export const signInWithPhoneApi = (form: { phoneNumber: string; code: string }, key?: string) =>
  network.post<SignInAnswer>(SIGN_IN_WITH_PHONE, form, key);

export const loginSocialApi = (form: SocialSignIn) =>
  network.post<SignInAnswer>(LOGIN_SOCIAL, form);

/** The answer's token goes on to `loginSocialApi`. */
export const openIdTokenExchange = (form: { code: string; type: 'ZEL_OPENID' }) =>
  network.post<{ token: string }>(OPEN_ID_TOKEN_EXCHANGE, form);
