import { Text as PlatformText, type TextProps } from 'react-native';
import { Colors } from '@/core/palette';
import { fontFamilies } from '../theme/theme';

/** Heading text. */
export function Title({ style, ...props }: TextProps) {
  return (
    <PlatformText
      {...props}
      allowFontScaling={false}
      style={[fontFamilies(Colors.colors).title, style]}
    />
  );
}
