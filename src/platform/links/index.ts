import Constants from 'expo-constants';
import * as Linking from 'expo-linking';
import type { Links } from './types';

export const links: Links = {
  schemes: [Constants.expoConfig?.scheme ?? []].flat(),
  // Not getInitialURL, which gives the same link again after a restart: this one can be cleared.
  getInitialLink: async () => Linking.getLinkingURL(),
  forgetInitialLink: () => Linking.clearInitialURL(),
  subscribe: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  // iOS rejects the question about a scheme that the app has not declared, but opens it.
  canOpen: (url) => Linking.canOpenURL(url).catch(() => false),
  open: async (url) => {
    await Linking.openURL(url);
  },
  openSettings: () => Linking.openSettings(),
};
