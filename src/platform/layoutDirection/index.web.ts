import { createElement } from 'react';
import { I18nManager, StyleSheet, View, type ViewProps } from 'react-native';
import { devicePrefix } from '../storage/index.web';
import type * as types from './types';

// No JSX here: Metro prefers index.ts to index.web.tsx, so both files need the same extension.

const key = `${devicePrefix}direction`;
const rtl = localStorage.getItem(key) === 'rtl';
const dir = rtl ? 'rtl' : 'ltr';

document.documentElement.dir = dir;

// react-native-web always reports left to right, but libraries ask it on which side drawers and swipes begin.
Object.assign(I18nManager, { isRTL: rtl, getConstants: () => ({ isRTL: rtl }) });

export const layoutDirection: types.LayoutDirection = {
  isRtl: () => rtl,
  force: async (value) => localStorage.setItem(key, value ? 'rtl' : 'ltr'),
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
// Only react-native-web knows the attribute `dir`. Styles with a start and an end depend on it.
const directed = { dir, style: styles.fill } as ViewProps;

export const DirectionRoot: types.DirectionRoot = ({ children }) =>
  createElement(View, directed, children);
