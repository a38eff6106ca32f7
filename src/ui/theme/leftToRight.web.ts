import type { ViewProps } from 'react-native';

// react-native-web has this attribute instead of the style.
export const leftToRight = { dir: 'ltr' } as ViewProps;
