import { type StyleProp, View, type ViewStyle } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { type GlyphName, Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { optionLook } from '@/ui/theme/ink';
import { lightShadow } from '@/ui/theme/shadows';

interface DamageTabProps {
  text: string;
  icon: GlyphName;
  /** Marks a damaged part. */
  isMarked?: boolean;
  /** Without it the tile can't be pressed. */
  press?: () => void;
  /** For tiles whose glyph says more than the text. */
  accessibilityLabel?: string;
}

/** A part of the vehicle, half a screen wide. */
export function DamageTab({
  text,
  icon,
  isMarked = false,
  press,
  accessibilityLabel = text,
}: DamageTabProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const color = optionLook(colors, isMarked).ink;
  const style: StyleProp<ViewStyle> = [s.tile, isMarked && s.marked];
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
    gap: 6,
    paddingStart: 12,
    paddingEnd: 8,
    borderRadius: corners.tile,
    backgroundColor: colors.BACKGROUND,
    // A shadow can't be seen on a dark ground.
    ...(colors.COLORMODE && { borderWidth: 1, borderColor: colors.GRAY }),
    ...lightShadow,
  },
  marked: { backgroundColor: optionLook(colors, true).ground },
  // Two lines fit into the tile.
  text: { flexShrink: 1, fontWeight: '500', lineHeight: 16 },
}));
