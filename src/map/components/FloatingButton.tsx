import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { width } from '@/core/config';
import { Colors, staticColors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { PILL_HEIGHT } from '../mapScreen/sideColumn';

interface FloatingButtonProps {
  /** At the left edge instead of the right one; right-to-left layouts mirror both. */
  left?: boolean;
  /** Points above the system's bar. When they change, the button glides to its new place. */
  bottom: number;
  iconLeft: string;
  text: string;
  iconRight: string;
  customStyle?: { wrapper?: StyleProp<ViewStyle>; button?: StyleProp<ViewStyle> };
  onPress?: () => void;
  /** Shows a spinner instead of icons and text. */
  inProgress?: boolean;
}

/** A pill at the screen's edge, above the open sheet. */
export function FloatingButton({
  left = false,
  bottom,
  iconLeft,
  text,
  iconRight,
  customStyle,
  onPress,
  inProgress = false,
}: FloatingButtonProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const inset = useBottomInset();
  // The pill is white even in dark palettes, whose light main colour could not be read on it.
  const tint = colors.COLORMODE ? staticColors.BLACK : colors.PRIMARY;
  return (
    <Animated.View
      style={[
        s.place,
        left ? s.atStart : s.atEnd,
        customStyle?.wrapper,
        { bottom: bottom + inset },
        gliding,
      ]}
    >
      <PressArea
        onPress={onPress}
        busy={inProgress}
        accessibilityLabel={text}
        style={[s.pill, left ? s.curvedEnd : s.curvedStart, customStyle?.button]}
      >
        {inProgress ? (
          <View style={s.spinner}>
            <Spinner size={20} color={tint} />
          </View>
        ) : (
          <>
            <View style={s.label}>
              <Icon name={iconLeft} size={20} color={tint} />
              <Text numberOfLines={1} style={s.text}>
                {text}
              </Text>
            </View>
            <Icon name={iconRight} size={20} color={tint} />
          </>
        )}
      </PressArea>
    </Animated.View>
  );
}

const gliding = { transitionProperty: 'bottom', transitionDuration: '300ms' } as const;

const styles = createStyles(() => ({
  place: { position: 'absolute' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
  pill: {
    // Leaves room for the side buttons, as far as a small screen allows.
    width: Math.max(width - 20 - 128 - 16, Math.min(226, width - 84)),
    height: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    paddingHorizontal: 14,
    backgroundColor: staticColors.WHITE,
    ...softShadow,
  },
  curvedStart: { borderTopStartRadius: corners.round, borderBottomStartRadius: corners.round },
  curvedEnd: { borderTopEndRadius: corners.round, borderBottomEndRadius: corners.round },
  spinner: { flex: 1, alignItems: 'center' },
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flexShrink: 1, ...textStyles.detail, color: staticColors.BLACK },
}));
