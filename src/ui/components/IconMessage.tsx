/*
 * Stacks an icon, an optional heading and a text in a centred column, with colours read from the
 * current palette at each render.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { pageStyles } from '../theme/pageStyles';
import { Text } from './Text';

export interface IconMessageProps {
  icon: string;
  /**
   * Falls back to the palette's primary colour.
   */
  iconColor?: string;
  /**
   * Missing or empty, the heading is left out, and its gap with it.
   */
  title?: string;
  text: string;
  /**
   * Comes after the column's own style, so it can override the centring or the gap.
   */
  style?: StyleProp<ViewStyle>;
}

/** A glyph over a few centred words, for an outcome or an empty page. */
export function IconMessage({ icon, iconColor, title, text, style }: IconMessageProps) {
  const page = pageStyles(Colors.colors);
  return (
    <View style={[s.column, style]}>
      <Icon name={icon} size={56} color={iconColor ?? Colors.colors.PRIMARY} />
      {title ? (
        <Text accessibilityRole="header" style={[page.heading, s.title]}>
          {title}
        </Text>
      ) : null}
      <Text style={page.message}>{text}</Text>
    </View>
  );
}

const s = StyleSheet.create({
  column: { alignItems: 'center', gap: 12 },
  title: { textAlign: 'center' },
});
