import type { TextStyle } from 'react-native';

/** Browsers align a line by its script, so a Latin name in a right-to-left layout would be on the left. */
export const lineStart: TextStyle = { textAlign: 'start' };
