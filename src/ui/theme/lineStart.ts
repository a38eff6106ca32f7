import type { TextStyle } from 'react-native';

/** Phones begin every line on the side on which the layout begins, whatever its script. */
export const lineStart: TextStyle = {};
