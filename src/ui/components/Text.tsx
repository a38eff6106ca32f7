import { Text as PlatformText, type TextProps } from 'react-native';
import { Colors } from '@/core/palette';
import { fontFamilies } from '../theme/theme';
import { useFittedText } from './useFittedText';

/**
 * Body text. It ignores the system's text size, because the screens' fixed rows would cut larger text. Text that can be
 * pressed is a `TextLink`.
 */
export function Text({ style, ...props }: Omit<TextProps, 'onPress'>) {
  return (
    <PlatformText
      {...props}
      ref={useFittedText(props)}
      allowFontScaling={false}
      style={[fontFamilies(Colors.colors).text, style]}
    />
  );
}
