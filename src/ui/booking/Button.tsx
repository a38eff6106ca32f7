/*
 * Builds a bar that shows a text with an optional icon, or a spinner while its action is under
 * way. `getButtonStyle` turns the kind into a background and two colours, and the remaining
 * properties are handed on to `PressArea`.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type ColorSet, Colors } from '@/core/palette';
import { PressArea, type PressAreaProps } from '../components/PressArea';
import { Spinner } from '../components/Spinner';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { lightShadow } from '../theme/shadows';

/**
 * 'DISABLED' sets the look alone and is not handed on. A button that must not react needs the
 * `disabled` property.
 */
export type ButtonKind = 'PRIMARY' | 'SECONDARY' | 'CARD' | 'DISABLED';

/**
 * `children` and `busy` are left out because the button sets them itself, the latter from
 * `inProgress`.
 */
interface ButtonProps extends Omit<PressAreaProps, 'children' | 'busy' | 'onPress'> {
  buttonStyle?: ButtonKind;
  text: string;
  /** Of the frame around the bar. */
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /**
   * The spinner replaces icon and text, but the text remains the label for screen readers.
   */
  inProgress?: boolean;
  icon?: string;
  iconColor?: string;
  iconSize?: number;
}

/**
 * `label` colours the text, `content` the icon and the spinner. They differ only for 'DISABLED'.
 */
function getButtonStyle(kind: ButtonKind | undefined, colors: ColorSet) {
  const s = styles(colors);
  // A dark palette's main colour would be lost on white.
  const onWhite = colors.COLORMODE ? colors.BLACK : colors.PRIMARY;
  switch (kind) {
    case 'SECONDARY':
      return { container: s.secondary, label: onWhite, content: onWhite };
    case 'CARD':
      return { container: s.card, label: onWhite, content: onWhite };
    case 'DISABLED':
      return { container: s.disabled, label: colors.WHITE, content: colors.PRIMARY };
    // Covers 'PRIMARY' and a kind that was not given.
    default:
      return { container: s.primary, label: colors.WHITE, content: colors.WHITE };
  }
}

/** The action button of booking and pick-up screens. */
export function Button({
  buttonStyle,
  text,
  style,
  inProgress,
  icon,
  iconColor,
  iconSize = 22,
  ...press
}: ButtonProps) {
  const s = styles(Colors.colors);
  const { container, label, content } = getButtonStyle(buttonStyle, Colors.colors);
  // The order of the properties matters: a caller's `accessibilityLabel` replaces the text, while
  // `busy` and `style` come after the spread and can't be replaced. `disabled` overrides the
  // background of the kind but not its text colour.
  return (
    <View style={style}>
      <PressArea
        accessibilityLabel={text}
        {...press}
        busy={inProgress}
        style={[s.bar, press.disabled ? s.disabled : container]}
      >
        {inProgress ? (
          <Spinner size={30} color={content} />
        ) : (
          <>
            {icon ? <Icon name={icon} size={iconSize} color={iconColor ?? content} /> : null}
            <Text style={[s.label, { color: label }]}>{text}</Text>
          </>
        )}
      </PressArea>
    </View>
  );
}

/**
 * The bar has a minimum height, not a fixed one, so it grows when a long text wraps.
 */
const styles = createStyles((colors) => ({
  bar: {
    minHeight: 52,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: 8,
  },
  primary: { backgroundColor: colors.ACTIVE_BUTTON },
  secondary: { backgroundColor: colors.WHITE, borderWidth: 1, borderColor: colors.GRAY },
  card: { backgroundColor: colors.WHITE, ...lightShadow },
  disabled: { backgroundColor: colors.GRAY },
  label: { flexShrink: 1, fontSize: 17, fontWeight: '600', textAlign: 'center' },
}));
