import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { glyphs } from './glyphs';
import { ICON_FONT } from './loadIconFont';

export type GlyphName = keyof typeof glyphs;

interface IconProps {
  /** A glyph of the table. Tenants and the backend name glyphs too: an unknown one draws nothing. */
  name: GlyphName | (string & {});
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

export function Icon({ name, size = 12, color, style }: IconProps) {
  return (
    // The control around a pictogram says what it does; read aloud, the character would be noise.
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
