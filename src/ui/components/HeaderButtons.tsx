import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { backArrow } from '../icons/arrows';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { ink } from '../theme/ink';
import { Theme } from '../theme/theme';
import { PressArea } from './PressArea';

interface HeaderButtonProps {
  accessibilityLabel: string;
  onPress?: () => void;
  /** The icon. */
  children: ReactNode;
}

/**
 * A button at either end of a header. It is as high as a finger, because an iPhone's header ignores touches above and
 * below it.
 */
export const HeaderButton = (props: HeaderButtonProps) => (
  <PressArea
    {...props}
    hitSlop={10}
    style={[Theme(Colors.colors).headerBackButton, styles.fingerHigh]}
  />
);

interface WayOutProps {
  onPress?: () => void;
  color?: string;
}

const tint = () => ink(Colors.colors);

export const HeaderBackButton = ({ onPress, color = tint() }: WayOutProps) => (
  <HeaderButton accessibilityLabel={strings('Label.back')} onPress={onPress}>
    <Icon name={backArrow()} size={30} color={color} />
  </HeaderButton>
);

interface HeaderCloseButtonProps extends WayOutProps {
  /** Puts the icon on a dark disc, so that it can be seen on any picture. */
  isOnPicture?: boolean;
}

export const HeaderCloseButton = ({
  onPress,
  color = tint(),
  isOnPicture,
}: HeaderCloseButtonProps) => (
  <HeaderButton accessibilityLabel={strings('Label.close')} onPress={onPress}>
    <View style={[Theme(Colors.colors).plusIconContainer, isOnPicture && styles.ground]}>
      <Icon name="plus" size={32} color={color} />
    </View>
  </HeaderButton>
);

const styles = StyleSheet.create({
  fingerHigh: { minHeight: 44, justifyContent: 'center' },
  ground: { padding: 2, borderRadius: corners.round, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
});
