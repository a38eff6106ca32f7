import type { TextProps } from 'react-native';
import { Text } from './Text';

/** A link within a sentence. */
export const TextLink = (props: TextProps) => <Text accessibilityRole="link" {...props} />;
