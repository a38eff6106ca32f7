import Constants from 'expo-constants';
import type { StorePage } from './types';

/** The browser counts as Android, but its app is in no store, so this searches a store for the app's name. */
export const storePage: StorePage = {
  addressOf: () => {
    const name = encodeURIComponent(Constants.expoConfig?.name ?? '');
    return `https://play.google.com/store/search?c=apps&q=${name}`;
  },
};
