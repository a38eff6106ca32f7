import type { TextStyle } from 'react-native';

/** Phones begin every line at the layout's starting side, in any script. */
export const lineStart: TextStyle = {};
