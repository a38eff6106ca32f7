import {
  Switch as PlatformSwitch,
  Pressable,
  StyleSheet,
  type SwitchProps,
  View,
} from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';

type Props = Pick<SwitchProps, 'value' | 'onValueChange' | 'disabled' | 'style'> & {
  accessibilityLabel: string | undefined;
  /** The track's colour while it is on. */
  color?: string;
};

/** The platform's switch in the tenant's colours. It is smaller than a finger, so a tap beside it counts. */
export function Switch({ color, style, ...props }: Props) {
  const colors = Colors.colors;
  // The pale track alone can't be seen in sunlight.
  const ring = colors.COLORMODE ? colors.GRAY_100 : colors.GRAY_1000;
  // Browsers have a property of their own for the thumb while it is on.
  const browserThumb = { activeThumbColor: colors.WHITE };
  return (
    <View testID="switch-area" style={styles.area}>
      <Pressable
        aria-hidden
        accessible={false}
        tabIndex={-1}
        disabled={props.disabled}
        onPress={() => props.onValueChange?.(!props.value)}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.ring, { borderColor: props.value ? 'transparent' : ring }, style]}>
        <PlatformSwitch
          {...browserThumb}
          {...props}
          style={styles.switch}
          trackColor={{
            false: colors.COLORMODE ? colors.GRAY_1000 : colors.BLACK_500,
            true: color ?? colors.PRIMARY,
          }}
          thumbColor={colors.WHITE}
          ios_backgroundColor={colors.GRAY}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // iOS's own style puts it at the top.
  switch: { alignSelf: 'center' },
  ring: { borderWidth: 1, borderRadius: corners.round },
  area: {
    minWidth: 44,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
