import type { ViewProps } from 'react-native';

/** For a view that runs from left to right even in a right-to-left layout, like a date. */
export const leftToRight: ViewProps = { style: { direction: 'ltr' } };
