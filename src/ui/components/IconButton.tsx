import { StyleSheet } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { ink } from '../theme/ink';
import { PressArea, type PressAreaProps } from './PressArea';

interface IconButtonProps extends Omit<PressAreaProps, 'children'> {
  icon: string;
  size: number;
  color?: string;
  accessibilityLabel: string;
}

/** An icon without a background, in a square that is large enough for a finger. */
export const IconButton = ({
  icon,
  size,
  color = ink(Colors.colors),
  style,
  ...press
}: IconButtonProps) => (
  <PressArea {...press} style={[s.square, style]}>
    <Icon name={icon} size={size} color={color} />
  </PressArea>
);

const s = StyleSheet.create({
  square: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
