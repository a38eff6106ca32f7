/*
 * Draws text in the theme's title font, which a caller's `style` can override, though the system's
 * text size can't enlarge it.
 */
import { Text as PlatformText, type TextProps } from 'react-native';
import { Colors } from '@/core/palette';
import { fontFamilies } from '../theme/theme';
import { useFittedText } from './useFittedText';

/** Heading text. */
export function Title({ style, ...props }: TextProps) {
  return (
    <PlatformText
      {...props}
      ref={useFittedText(props)}
      allowFontScaling={false}
      style={[fontFamilies(Colors.colors).title, style]}
    />
  );
}
