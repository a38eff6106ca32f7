import type { ViewProps } from 'react-native';

// An attribute that only react-native-web knows; it has no such style.
export const leftToRight = { dir: 'ltr' } as ViewProps;
