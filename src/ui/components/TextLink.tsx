import type { TextProps } from 'react-native';
import { Text } from './Text';

/** Words of a sentence that lead on. */
export const TextLink = (props: TextProps) => <Text accessibilityRole="link" {...props} />;
