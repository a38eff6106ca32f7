/*
 * Reads and sets the layout direction through React Native's `I18nManager`; `DirectionRoot` adds
 * no view of its own.
 */
import { I18nManager } from 'react-native';
import type * as types from './types';

export const layoutDirection: types.LayoutDirection = {
  isRtl: () => I18nManager.getConstants().isRTL,
  force: async (rtl) => {
    I18nManager.allowRTL(rtl);
    I18nManager.forceRTL(rtl);
  },
};

export const DirectionRoot: types.DirectionRoot = ({ children }) => children;
