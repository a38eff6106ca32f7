import Constants from 'expo-constants';
import * as Linking from 'expo-linking';
import type { Links } from './types';

export const links: Links = {
  schemes: [Constants.expoConfig?.scheme ?? []].flat(),
  // Not getInitialURL, whose link can't be cleared, so that it would come again after a restart.
  getInitialLink: async () => Linking.getLinkingURL(),
  forgetInitialLink: () => Linking.clearInitialURL(),
  subscribe: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  // iOS rejects if the app has not declared the address's scheme, even though it can open the address.
  canOpen: (url) => Linking.canOpenURL(url).catch(() => false),
  open: async (url) => {
    await Linking.openURL(url);
  },
  openSettings: () => Linking.openSettings(),
};
