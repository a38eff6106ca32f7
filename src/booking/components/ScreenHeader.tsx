/*
 * Draws a band with a centred title and, if there is a handler, a close button at its end. The
 * button lies over the band and takes no part in the layout, so the title stays in the middle with
 * or without it.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';
import { HEADER_INSET } from '@/ui/theme/headerInset';
import { Theme } from '@/ui/theme/theme';

interface ScreenHeaderProps {
  title: string;
  /**
   * Without a handler no button is drawn.
   */
  onRightButtonPress?: () => void;
}

/** For screens whose stack draws no header. */
export const ScreenHeader = ({ title, onRightButtonPress }: ScreenHeaderProps) => (
  <View style={s.band}>
    <Title
      accessibilityRole="header"
      numberOfLines={1}
      adjustsFontSizeToFit
      style={Theme(Colors.colors).headerTitle}
    >
      {title}
    </Title>
    {onRightButtonPress && (
      <View style={s.close}>
        <HeaderCloseButton onPress={onRightButtonPress} />
      </View>
    )}
  </View>
);

/**
 * The padding of 54 on both sides keeps the title clear of the button. A title that is too long
 * for the rest gets a smaller font, as it may take just one line.
 */
const s = StyleSheet.create({
  band: { height: 64, paddingHorizontal: 54, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', end: HEADER_INSET },
});
