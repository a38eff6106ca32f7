import { StyleSheet, View } from 'react-native';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';

interface ScreenHeaderProps {
  title: string;
  onRightButtonPress?: () => void;
}

/** For a screen whose stack draws no header. */
export const ScreenHeader = ({ title, onRightButtonPress }: ScreenHeaderProps) => (
  <View style={s.band}>
    <Title accessibilityRole="header" numberOfLines={1}>
      {title}
    </Title>
    {onRightButtonPress && (
      <View style={s.close}>
        <HeaderCloseButton onPress={onRightButtonPress} />
      </View>
    )}
  </View>
);

const s = StyleSheet.create({
  band: { height: 64, paddingHorizontal: 54, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', end: 0 },
});
