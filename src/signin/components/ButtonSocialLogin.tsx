/*
 * Draws a sign-in button for an outside account, with a mark and a text side by side. `APPLE`
 * switches the text colour, the mark and the background together, while other accounts share one
 * light look and differ only by logo and text. During a sign-in a spinner takes the place of the
 * mark.
 */
import { Image, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import type { SocialLoginType } from '@/core/records/customer';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface ButtonSocialLoginProps {
  text: string;
  onPress: () => void;
  /**
   * Ignored for `APPLE`, which draws an icon instead. Without a logo only the text is shown.
   */
  logo?: ImageSourcePropType;
  /** Apple's button has looks of its own. */
  socialType?: SocialLoginType;
  /** A sign-in with this account is in progress. */
  inProgress?: boolean;
  containerStyles?: StyleProp<ViewStyle>;
}

/** In the providers' own colours, also in dark mode. */
export function ButtonSocialLogin({
  text,
  onPress,
  logo,
  socialType,
  inProgress = false,
  containerStyles,
}: ButtonSocialLoginProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const isApple = socialType === 'APPLE';
  // Must contrast with the background chosen below: white on Apple's black, black on the others'
  // white. Text, icon and spinner all take it.
  const color = isApple ? colors.WHITE : '#000000';
  const mark = isApple ? (
    <Icon name="apple" size={20} color={color} />
  ) : (
    logo && <Image source={logo} style={s.logo} resizeMode="contain" />
  );
  // The spinner is as wide as a logo, 16, so the text stays in place when it replaces one.
  return (
    <PressArea
      accessibilityLabel={text}
      onPress={onPress}
      busy={inProgress}
      style={[s.button, isApple && s.apple, containerStyles]}
    >
      {inProgress ? <Spinner size={16} color={color} /> : mark}
      <Text style={[s.text, { color }]}>{text}</Text>
    </PressArea>
  );
}

/**
 * `apple` changes only colours, so it must follow `button` in the style list to take effect and
 * keeps the common size.
 */
const styles = createStyles((colors) => ({
  button: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: corners.control,
    borderWidth: 1,
    borderColor: colors.GRAY_600,
    backgroundColor: colors.WHITE,
  },
  apple: { backgroundColor: '#000000', borderColor: colors.GRAY_1000 },
  logo: { width: 16, height: 16 },
  text: { ...textStyles.body, fontWeight: '600' },
}));
