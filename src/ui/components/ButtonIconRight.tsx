/*
 * Draws a full-width pressable bar whose colours swap with the colour mode. The icon lies outside
 * the layout flow, so that the label stays centred however wide the icon is.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { ColorSet } from '@/core/palette';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { lightShadow } from '../theme/shadows';
import { textStyles } from '../theme/textStyles';
import { PressArea } from './PressArea';
import { Text } from './Text';

interface ButtonIconRightProps {
  /**
   * Handed in by the caller, not read from the global palette, so the bar follows whatever set it
   * is given.
   */
  colors: ColorSet;
  title: string;
  onPress?: () => void;
  /** The icon. */
  children?: ReactNode;
  containerStyles?: StyleProp<ViewStyle>;
}

/** A bar across the whole width: the label in the middle, an icon at its end. */
export function ButtonIconRight({
  colors,
  title,
  onPress,
  children,
  containerStyles,
}: ButtonIconRightProps) {
  const s = styles(colors);
  return (
    <PressArea onPress={onPress} accessibilityLabel={title} style={[s.bar, containerStyles]}>
      <Text style={s.title}>{title}</Text>
      <View style={s.icon}>{children}</View>
    </PressArea>
  );
}

/**
 * With `COLORMODE` on, the bar is white with a dark label, otherwise the reverse; both conditions
 * must change together. A `top` of 13 in a height of 48 centres an icon 22 high.
 */
const styles = createStyles((colors) => ({
  bar: {
    width: '100%',
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    backgroundColor: colors.COLORMODE ? colors.WHITE : colors.BLACK_100,
    ...lightShadow,
  },
  title: {
    ...textStyles.body,
    fontWeight: '500',
    letterSpacing: -0.3,
    textAlign: 'center',
    color: colors.COLORMODE ? colors.BLACK_100 : colors.WHITE,
  },
  icon: { position: 'absolute', top: 13, end: 15 },
}));
