/*
 * Draws a fixed-size badge whose outline follows from which contents are given. One colour is
 * worked out for both icons, while the label takes its colour from the styles. The inactive look
 * comes last in each style list, so it wins over the caller's styles.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { optionLook } from '../theme/ink';
import { Text } from './Text';

interface TagProps {
  icon: string;
  icon2?: string;
  text?: string;
  iconSize?: number;
  iconColor?: string;
  /** For an option that is not chosen. Overrides the custom styles. */
  inactive?: boolean;
  customStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

/** A small badge: a circle with an icon, a pill with two, a wide pill with a label. */
export function Tag({
  icon,
  icon2,
  text,
  iconSize = 14,
  iconColor,
  inactive = false,
  customStyle,
  customTextStyle,
}: TagProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // A label decides first: with `text` and `icon2` both set, the wide shape is used and both icons
  // still appear in it.
  const shape = text ? s.labelled : icon2 ? s.pair : s.single;
  // An explicit `iconColor` is kept even when inactive; otherwise the icons share the ink of an
  // unchosen option, as the label does.
  const color = iconColor ?? (inactive ? optionLook(colors, false).ink : colors.WHITE);
  return (
    <View style={[s.tag, shape, customStyle, inactive && s.inactive]}>
      <Icon name={icon} size={iconSize} color={color} />
      {icon2 && <Icon name={icon2} size={iconSize} color={color} />}
      {text && <Text style={[s.text, customTextStyle, inactive && s.inactiveText]}>{text}</Text>}
    </View>
  );
}

/**
 * The single badge is a 30 by 30 square, which the rounding turns into a circle.
 */
const styles = createStyles((colors) => ({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.BLACK,
  },
  labelled: { width: 115, height: 36, borderRadius: corners.round },
  pair: {
    width: 72,
    height: 30,
    borderRadius: corners.round,
    paddingHorizontal: 15,
    justifyContent: 'space-between',
  },
  single: { width: 30, height: 30, borderRadius: corners.round },
  inactive: {
    backgroundColor: optionLook(colors, false).ground,
    borderWidth: 1,
    borderColor: colors.BLACK_500,
  },
  inactiveText: { color: optionLook(colors, false).ink },
  text: { color: colors.WHITE, paddingStart: 5 },
}));
