import type { TextStyle } from 'react-native';

/** Browsers go by the script: in a right-to-left layout a Latin name would stand on the left. */
export const lineStart: TextStyle = { textAlign: 'start' };
