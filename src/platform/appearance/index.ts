/*
 * Forces the system's light or dark look to match the app's choice.
 */
import { Appearance } from 'react-native';
import type * as types from './types';

export const appearance: types.Appearance = {
  setDark: (isDark) => Appearance.setColorScheme(isDark ? 'dark' : 'light'),
};
