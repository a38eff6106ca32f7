import { type StyleProp, View, type ViewStyle } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { type GlyphName, Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { lightShadow } from '@/ui/theme/shadows';

interface DamageTabProps {
  text: string;
  icon: GlyphName;
  isDark?: boolean;
  /** Without it the tile only says something. */
  press?: () => void;
  /** Where the glyph means more than the text says. */
  accessibilityLabel?: string;
}

/** A part of the vehicle, half a screen wide. */
export function DamageTab({
  text,
  icon,
  isDark,
  press,
  accessibilityLabel = text,
}: DamageTabProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const color = isDark ? colors.WHITE : colors.BLACK;
  const style: StyleProp<ViewStyle> = [s.tile, isDark && s.dark];
  const content = (
    <>
      <Text numberOfLines={2} style={[s.text, { color }]}>
        {text}
      </Text>
      <Icon name={icon} size={22} color={color} />
    </>
  );
  return press ? (
    <PressArea accessibilityLabel={accessibilityLabel} hitSlop={6} onPress={press} style={style}>
      {content}
    </PressArea>
  ) : (
    <View accessible accessibilityLabel={accessibilityLabel} style={style}>
      {content}
    </View>
  );
}

const styles = createStyles((colors) => ({
  tile: {
    width: Math.floor((width - 42) / 2),
    height: 38,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: 12,
    paddingEnd: 8,
    borderRadius: 6,
    backgroundColor: colors.COLORMODE ? colors.WHITE : colors.BACKGROUND,
    ...lightShadow,
  },
  dark: { backgroundColor: colors.BLACK },
  text: { flexShrink: 1, lineHeight: 16, fontWeight: '500' },
}));
