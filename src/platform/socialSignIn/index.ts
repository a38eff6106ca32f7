/*
 * Signs a rider in with Google, Facebook or Apple and reduces the kits' different answers to a
 * token, `cancelled` or `notAvailable`. Other failures reject. `has` tells whether a provider can
 * be offered, and `signIn` runs its function. Kits are required only when a sign-in needs them.
 */
import { Platform } from 'react-native';
import { loadKit } from '../kits';
import type { SocialAnswer, SocialSignIn } from './types';

const GOOGLE = '@react-native-google-signin/google-signin';
const FACEBOOK = 'react-native-fbsdk-next';

async function signInWithGoogle(webClientId: string): Promise<SocialAnswer> {
  const kit = loadKit(GOOGLE, (): typeof import('@react-native-google-signin/google-signin') =>
    require('@react-native-google-signin/google-signin'),
  );
  if (!kit) return 'notAvailable';
  const { GoogleSignin } = kit;
  GoogleSignin.configure({
    webClientId,
    iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
  });
  // Rejects where Android's Play services are missing or too old, which ends the sign-in before
  // any dialog.
  await GoogleSignin.hasPlayServices();
  // Otherwise Android takes the last account without asking, and no other can be chosen.
  await GoogleSignin.signOut().catch(() => undefined);
  const answer = await GoogleSignin.signIn();
  if (answer.type === 'cancelled') return 'cancelled';
  // An account without an ID token is an error, not a cancellation, since the rider did choose.
  if (!answer.data.idToken) throw new Error('LoginGoogle response not defined');
  return { token: answer.data.idToken };
}

async function signInWithFacebook(): Promise<SocialAnswer> {
  const kit = loadKit(FACEBOOK, (): typeof import('react-native-fbsdk-next') =>
    require('react-native-fbsdk-next'),
  );
  if (!kit) return 'notAvailable';
  // Started only here, so that Facebook learns nothing about riders who don't choose it.
  kit.Settings.initializeSDK();
  // The kit keeps the token of an earlier sign-in. Without this, a dialog that brings no new token
  // could return the previous rider's.
  kit.LoginManager.logOut();
  const result = await kit.LoginManager.logInWithPermissions(['public_profile', 'email']);
  if (result?.isCancelled) return 'cancelled';
  // The dialog's result has no token of its own here, so it is read from the kit afterwards. A
  // missing result skips that and ends in the error below.
  const current = result && (await kit.AccessToken.getCurrentAccessToken());
  if (!current?.accessToken) throw new Error('LoginFacebook response not defined');
  return { token: current.accessToken };
}

async function signInWithApple(): Promise<SocialAnswer> {
  const kit: typeof import('expo-apple-authentication') = require('expo-apple-authentication');
  if (!(await kit.isAvailableAsync())) return 'notAvailable';
  const { EMAIL, FULL_NAME } = kit.AppleAuthenticationScope;
  try {
    const { identityToken, email, fullName } = await kit.signInAsync({
      requestedScopes: [EMAIL, FULL_NAME],
    });
    if (!identityToken) throw new Error('LoginApple response not defined');
    // Apple gives the name and e-mail address only at the first sign-in, so absent parts are left
    // out. With only a given name, `person` is `{ firstName: 'Lena' }`.
    const person = {
      ...(email && { email }),
      ...(fullName?.givenName && { firstName: fullName.givenName }),
      ...(fullName?.familyName && { lastName: fullName.familyName }),
    };
    return { token: identityToken, person };
  } catch (error) {
    // `Object` lets `code` be read even if null or undefined was thrown. The missing-token error
    // has no such code and is thrown on.
    if (Object(error).code === 'ERR_REQUEST_CANCELED') return 'cancelled';
    throw error;
  }
}

export const socialSignIn: SocialSignIn = {
  has(provider) {
    if (provider === 'APPLE') return Platform.OS === 'ios';
    // The loader only returns true, so asking doesn't load the kit. If `loadKit` gives null or
    // undefined, the answer is false.
    return loadKit(provider === 'GOOGLE' ? GOOGLE : FACEBOOK, () => true) ?? false;
  },
  signIn(provider, { googleWebClientId }) {
    // The entries are functions, so only the chosen provider's sign-in starts.
    const ways = {
      GOOGLE: () => signInWithGoogle(googleWebClientId),
      FACEBOOK: signInWithFacebook,
      APPLE: signInWithApple,
    };
    return ways[provider]();
  },
};
