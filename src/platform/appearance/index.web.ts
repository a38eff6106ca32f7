/*
 * Sets the page's CSS color scheme, which browser-drawn controls and scrollbars follow.
 */
import type * as types from './types';

export const appearance: types.Appearance = {
  setDark(isDark) {
    document.documentElement.style.colorScheme = isDark ? 'dark' : 'light';
  },
};
