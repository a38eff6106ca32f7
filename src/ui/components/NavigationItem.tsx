/*
 * Draws one pressable menu row: the caller's children at the start, a title in the middle, and at
 * the end either a spinner or an optional icon. The row keeps no state of its own and hands
 * presses, `disabled` and `inProgress` to PressArea. While work runs, the spinner takes the icon's
 * place in the same size and colour.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { type ColorSet, Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { textStyles } from '../theme/textStyles';
import { PressArea } from './PressArea';
import { Spinner } from './Spinner';
import { Text } from './Text';

interface NavigationItemProps {
  colors: ColorSet;
  title?: string;
  /** The leading icon. */
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner at its end and takes no press. */
  inProgress?: boolean;
  /**
   * Without a name the trailing slot stays empty, though it keeps its width.
   */
  rightIcon?: string;
  rightIconColor?: string;
  /**
   * Inside the component this prop hides the imported `textStyles`, which only the style sheet
   * below uses.
   */
  textStyles?: StyleProp<TextStyle>;
  containerStyles?: StyleProp<ViewStyle>;
}

/** A row of a menu. */
export function NavigationItem({
  colors,
  title,
  children,
  onPress,
  disabled = false,
  inProgress = false,
  rightIcon,
  rightIconColor = colors.PRIMARY,
  textStyles,
  containerStyles,
}: NavigationItemProps) {
  const s = styles(Colors.colors);
  return (
    <PressArea
      onPress={onPress}
      disabled={disabled}
      busy={inProgress}
      accessibilityLabel={title}
      style={[s.row, containerStyles]}
    >
      <View style={s.leading}>{children}</View>
      <Text style={[s.title, children ? s.afterIcon : undefined, textStyles]}>{title}</Text>
      <View style={s.trailing}>
        {inProgress ? (
          <Spinner size={20} color={rightIconColor} />
        ) : (
          rightIcon && <Icon name={rightIcon} size={20} color={rightIconColor} />
        )}
      </View>
    </PressArea>
  );
}

/**
 * The leading slot takes its natural width, and the title and trailing slot share the rest 5 to 1.
 * With a row of 360, an icon of 24 and the margin of 18, 318 points remain: 265 for the title, 53
 * for the end.
 */
const styles = createStyles(() => ({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', height: 50, marginVertical: 5 },
  leading: { justifyContent: 'center' },
  title: {
    flex: 5,
    ...textStyles.heading,
    fontWeight: '400',
  },
  afterIcon: { marginStart: 18 },
  trailing: { flex: 1, alignItems: 'flex-end' },
}));
