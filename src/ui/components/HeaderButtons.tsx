import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { backArrow } from '../icons/arrows';
import { Icon } from '../icons/Icon';
import { ink } from '../theme/ink';
import { Theme } from '../theme/theme';
import { PressArea } from './PressArea';

interface HeaderButtonProps {
  onPress?: () => void;
  color?: string;
}

const tint = () => ink(Colors.colors);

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

interface HeaderCloseButtonProps extends HeaderButtonProps {
  /** It brings a dark, round ground of its own. */
  isOnPicture?: boolean;
}

export function HeaderCloseButton({
  onPress,
  color = tint(),
  isOnPicture,
}: HeaderCloseButtonProps) {
  const theme = Theme(Colors.colors);
  return (
    <PressArea
      accessibilityLabel={strings('Label.close')}
      onPress={onPress}
      hitSlop={10}
      style={theme.headerBackButton}
    >
      <View style={[theme.plusIconContainer, isOnPicture && styles.ground]}>
        <Icon name="plus" size={32} color={color} />
      </View>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  ground: { padding: 2, borderRadius: 18, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
});
