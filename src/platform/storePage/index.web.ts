import Constants from 'expo-constants';
import type { StorePage } from './types';

/** The browser counts as Android but is in no store: a web search stands for the page. */
export const storePage: StorePage = {
  addressOf: () => {
    const name = encodeURIComponent(Constants.expoConfig?.name ?? '');
    return `https://play.google.com/store/search?c=apps&q=${name}`;
  },
};
