import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { backArrow } from '../icons/arrows';
import { Icon } from '../icons/Icon';
import { Theme } from '../theme/theme';
import { PressArea } from './PressArea';

interface HeaderButtonProps {
  onPress?: () => void;
  color?: string;
}

const tint = () => (Colors.colors.COLORMODE ? Colors.colors.WHITE : Colors.colors.BLACK);

export function HeaderBackButton({ onPress, color = tint() }: HeaderButtonProps) {
  return (
    <PressArea
      accessibilityLabel={strings('Label.back')}
      onPress={onPress}
      hitSlop={10}
      style={Theme(Colors.colors).headerBackButton}
    >
      <Icon name={backArrow()} size={30} color={color} />
    </PressArea>
  );
}

export function HeaderCloseButton({ onPress, color = tint() }: HeaderButtonProps) {
  const theme = Theme(Colors.colors);
  return (
    <PressArea
      accessibilityLabel={strings('Label.close')}
      onPress={onPress}
      hitSlop={10}
      style={theme.headerBackButton}
    >
      <View style={theme.plusIconContainer}>
        <Icon name="plus" size={32} color={color} />
      </View>
    </PressArea>
  );
}
