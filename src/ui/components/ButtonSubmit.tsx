import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { isLightColor } from '@/core/utils/colours';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { disabledLook, plainGround } from '../theme/ink';
import { GUTTER } from '../theme/pageStyles';
import { lightShadow } from '../theme/shadows';
import { textStyles } from '../theme/textStyles';
import { PressArea } from './PressArea';
import { Spinner } from './Spinner';
import { Text } from './Text';

interface ButtonSubmitProps {
  text?: string;
  call?: () => void;
  disabled?: boolean;
  /** Shows a spinner instead of the content and ignores presses, so that the work never starts twice. */
  inProgress?: boolean;
  /** For buttons that spend money, start, end or delete (see `PressArea`). */
  guarded?: boolean;
  /** Outlined instead of filled. */
  white?: boolean;
  /** Leaves out the space below the button, for parents that set the distances themselves. */
  flush?: boolean;
  /** Stands beside the text, or alone. */
  icon?: string;
  iconAfterText?: boolean;
  iconColor?: string;
  iconSize?: number;
  /** Leaves out the margins of an icon without text. */
  isCustomIconSize?: boolean;
  customIconStyle?: StyleProp<ViewStyle>;
  buttonCustomText?: StyleProp<TextStyle>;
  buttonCustomStyle?: StyleProp<ViewStyle>;
  /** Replaces the outer box's style. */
  buttonCustomContainerStyle?: StyleProp<ViewStyle>;
  customButtonWrapperStyles?: StyleProp<ViewStyle>;
  customButtonWrapperWhiteStyles?: StyleProp<ViewStyle>;
  /** Replaces the surface's style while the button is disabled. */
  buttonWrapperDisabledStyle?: StyleProp<ViewStyle>;
  /** Needed if the button has an icon but no text. */
  accessibilityLabel?: string;
}

/** The main action of a form, dialog or sheet. */
export function ButtonSubmit({
  text,
  call,
  disabled = false,
  inProgress = false,
  guarded,
  white = false,
  flush = false,
  icon,
  iconAfterText = false,
  iconColor,
  iconSize = 22,
  isCustomIconSize = false,
  customIconStyle,
  buttonCustomText,
  buttonCustomStyle,
  buttonCustomContainerStyle,
  customButtonWrapperStyles,
  customButtonWrapperWhiteStyles,
  buttonWrapperDisabledStyle,
  accessibilityLabel,
}: ButtonSubmitProps) {
  const colors = Colors.colors;
  const s = buttonSubmitStyles(colors);
  const label = text || undefined;
  const glyph = icon || undefined;
  const enabledTint = white ? s.labelOutlined.color : colors.WHITE;
  const tint = disabled ? disabledLook(colors).ink : enabledTint;
  const picture = glyph && <Icon name={glyph} size={iconSize} color={iconColor ?? tint} />;

  let surface: StyleProp<ViewStyle>;
  if (disabled) surface = buttonWrapperDisabledStyle ?? s.disabled;
  else if (white) surface = [s.outlined, customButtonWrapperWhiteStyles];
  else surface = [s.filled, customButtonWrapperStyles];

  let content = null;
  if (inProgress) {
    content = (
      <View style={s.spinner}>
        <Spinner size={30} color={tint} />
      </View>
    );
  } else if (label !== undefined) {
    content = (
      <View style={s.row}>
        {!iconAfterText && picture}
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.75}
          style={[
            s.label,
            white ? s.labelOutlined : s.labelFilled,
            { color: tint },
            buttonCustomText,
          ]}
        >
          {label}
        </Text>
        {iconAfterText && picture}
      </View>
    );
  } else if (glyph !== undefined) {
    content = (
      <View style={[s.loneIcon, !isCustomIconSize && s.loneIconMargins, customIconStyle]}>
        {picture}
      </View>
    );
  }

  return (
    <View style={buttonCustomContainerStyle ?? (flush ? undefined : s.container)}>
      <PressArea
        onPress={call}
        disabled={disabled}
        busy={inProgress}
        guarded={guarded}
        accessibilityLabel={accessibilityLabel ?? label}
        style={[
          surface,
          buttonCustomStyle,
          white && !disabled && colors.COLORMODE && { borderColor: colors.WHITE },
        ]}
      >
        {content}
      </PressArea>
    </View>
  );
}

/** Also has the styles of the buttons at the side of the map. */
export const buttonSubmitStyles = createStyles((colors) => {
  const surface = {
    width: '100%',
    height: 52,
    marginTop: 5,
    borderRadius: corners.control,
    justifyContent: 'center',
    ...lightShadow,
  } as const;
  return {
    container: { width: '100%', alignItems: 'center', marginBottom: 15 },
    filled: { ...surface, backgroundColor: colors.ACTIVE_BUTTON },
    outlined: {
      ...surface,
      // In dark mode the label is light, and couldn't be read on white.
      backgroundColor: plainGround(colors),
      borderWidth: 2,
      borderColor: colors.PRIMARY,
    },
    disabled: { ...surface, backgroundColor: disabledLook(colors).ground },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      paddingHorizontal: 12,
    },
    label: { flexShrink: 1, ...textStyles.heading, textAlign: 'center', marginVertical: 10 },
    labelFilled: { fontWeight: '600' },
    labelOutlined: {
      color: colors.COLORMODE && !isLightColor(colors.PRIMARY) ? colors.WHITE : colors.PRIMARY,
      fontWeight: '700',
    },
    loneIcon: { alignItems: 'center', justifyContent: 'center' },
    loneIconMargins: { marginVertical: 10 },
    spinner: { alignItems: 'center', justifyContent: 'center' },
    buttonSideOption: {
      position: 'absolute',
      end: GUTTER,
      backgroundColor: colors.WHITE,
      borderRadius: corners.control,
      boxShadow: `0px 0px 10px ${colors.DARK_80}33`,
    },
    circle: { width: 48, height: 45, alignItems: 'center', justifyContent: 'center' },
    upcomingBookingIndicator: {
      position: 'absolute',
      top: 2,
      end: 2,
      zIndex: 1,
      width: 15,
      height: 15,
      borderRadius: corners.round,
      borderWidth: 2,
      borderColor: colors.DANGER_100,
      backgroundColor: colors.DANGER,
    },
  };
});
