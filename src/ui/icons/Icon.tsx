import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { glyphs } from './glyphs';
import { ICON_FONT } from './loadIconFont';

export type GlyphName = keyof typeof glyphs;

interface IconProps {
  /** A glyph's name. Tenants' settings and the backend contain such names, too. An unknown one draws nothing. */
  name: GlyphName | (string & {});
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

export function Icon({ name, size = 12, color, style }: IconProps) {
  return (
    // Hidden from screen readers: the control around it has a name.
    <Text
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      style={[{ fontSize: size, lineHeight: size, color }, style, styles.glyph]}
    >
      {hasIcon(name) ? String.fromCodePoint(glyphs[name]) : ''}
    </Text>
  );
}

function hasIcon(name: string): name is GlyphName {
  return Object.hasOwn(glyphs, name);
}
Icon.hasIcon = hasIcon;

const styles = StyleSheet.create({
  glyph: {
    fontFamily: ICON_FONT,
    fontWeight: 'normal',
    fontStyle: 'normal',
    includeFontPadding: false,
  },
});
