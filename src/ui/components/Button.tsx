/*
 * Draws a pressable row from a title, an optional main icon before or after it, and an optional
 * second icon that stays last. The caller's styles come after the built-in ones in each list, so
 * they win. Busy state and presses are handed to `PressArea`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { lightShadow } from '../theme/shadows';
import { textStyles } from '../theme/textStyles';
import { PressArea } from './PressArea';
import { Text } from './Text';

interface ButtonProps {
  title: string;
  onPress?: () => void;
  /** The icon. */
  children?: ReactNode;
  /**
   * Moves only the main icon, not `secondIcon`.
   */
  iconAfterText?: boolean;
  iconContainerStyles?: StyleProp<ViewStyle>;
  secondIcon?: ReactNode;
  secondIconContainerStyles?: StyleProp<ViewStyle>;
  containerStyles?: StyleProp<ViewStyle>;
  /**
   * Inside the component this name hides the imported `textStyles`. The style sheet below stands
   * outside it and still uses the theme's.
   */
  textStyles?: StyleProp<TextStyle>;
  busy?: boolean;
}

/** As wide as its label and up to two icons, for cards and rows. The main action of a screen is a `ButtonSubmit`. */
export function Button({
  title,
  onPress,
  children,
  iconAfterText = false,
  iconContainerStyles,
  secondIcon,
  secondIconContainerStyles,
  containerStyles,
  textStyles,
  busy,
}: ButtonProps) {
  const s = styles(Colors.colors);
  // Without children this is null, which leaves out both the wrapper and the title's extra margin.
  const icon = children ? <View style={[s.icon, iconContainerStyles]}>{children}</View> : null;
  return (
    <PressArea
      onPress={onPress}
      busy={busy}
      accessibilityLabel={title}
      style={[s.button, containerStyles]}
    >
      {!iconAfterText && icon}
      <Text style={[s.title, icon && !iconAfterText ? s.afterIcon : undefined, textStyles]}>
        {title}
      </Text>
      {iconAfterText && icon}
      {secondIcon ? <View style={[s.icon, secondIconContainerStyles]}>{secondIcon}</View> : null}
    </PressArea>
  );
}

/**
 * An icon before the title has a margin of 10 at its end and the title 10 at its start, which
 * makes a gap of 20.
 */
const styles = createStyles((colors) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.BLACK_100,
    borderRadius: corners.control,
    paddingVertical: 14,
    paddingHorizontal: 16,
    ...lightShadow,
  },
  icon: { justifyContent: 'center', marginEnd: 10 },
  title: {
    flexShrink: 1,
    ...textStyles.body,
    fontWeight: '500',
    letterSpacing: -0.3,
    color: colors.WHITE,
  },
  afterIcon: { marginStart: 10 },
}));
