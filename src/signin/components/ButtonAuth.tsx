/*
 * Draws a text button, filled or outlined, that shares its row equally with a neighbour of the
 * same kind. The styles are layered from the common shape through the variant to the caller's own.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { customButtonAuthStyle } from '@/ui/theme/theme';

interface ButtonAuthProps {
  text: string;
  onPress: () => void;
  /**
   * If left out, the button is filled.
   */
  isOutlined?: boolean;
  /**
   * Comes last in the list, so it can override the size, the border and the variant's colours.
   */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Takes half of its row. */
export function ButtonAuth({
  text,
  onPress,
  isOutlined,
  containerStyle,
  textStyle,
}: ButtonAuthProps) {
  const s = styles(Colors.colors);
  return (
    <PressArea
      onPress={onPress}
      style={[s.button, isOutlined ? s.outlined : s.filled, containerStyle]}
    >
      <Text style={[s.text, isOutlined && s.textOutlined, textStyle]}>{text}</Text>
    </PressArea>
  );
}

/**
 * The custom styles are spread last and replace whole entries: a custom `button` without a height
 * would leave the button without one.
 */
const styles = createStyles((colors) => ({
  button: {
    flex: 1,
    height: 52,
    borderRadius: corners.control,
    borderWidth: 1.5,
    borderColor: colors.PRIMARY,
    alignItems: 'center',
    justifyContent: 'center',
  },
  filled: { backgroundColor: colors.ACTIVE_BUTTON, borderColor: colors.ACTIVE_BUTTON },
  outlined: { backgroundColor: 'transparent' },
  text: { color: colors.WHITE, ...textStyles.body, fontWeight: '600' },
  textOutlined: { color: colors.COLORMODE ? colors.WHITE : colors.PRIMARY },
  ...customButtonAuthStyle(colors),
}));
