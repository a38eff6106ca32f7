import type { TextStyle } from 'react-native';

/** A browser would go by the script: under a right-to-left layout a name in Latin letters would stand on the left. */
export const lineStart: TextStyle = { textAlign: 'start' };
