import { Switch as PlatformSwitch, type SwitchProps } from 'react-native';
import { Colors } from '@/core/palette';

type Props = Pick<SwitchProps, 'value' | 'onValueChange' | 'disabled' | 'style'> & {
  accessibilityLabel: string | undefined;
  /** Of the track while it is on. */
  color?: string;
};

/** The platform's switch in the tenant's colours. */
export function Switch({ color, ...props }: Props) {
  const colors = Colors.colors;
  // Browsers colour the switched-on thumb by a property of their own.
  const browserThumb = { activeThumbColor: colors.WHITE };
  return (
    <PlatformSwitch
      {...browserThumb}
      {...props}
      trackColor={{
        false: colors.COLORMODE ? colors.GRAY_1000 : colors.BLACK_500,
        true: color ?? colors.PRIMARY,
      }}
      thumbColor={colors.WHITE}
      ios_backgroundColor={colors.GRAY}
    />
  );
}
