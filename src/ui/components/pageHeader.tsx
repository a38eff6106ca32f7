import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Theme } from '../theme/theme';
import { HeaderBackButton, HeaderCloseButton } from './HeaderButtons';
import { Title } from './Title';

interface Header {
  /** The key of a text. */
  title?: string;
  onBack?(): void;
  onClose?(): void;
  gestureEnabled?: boolean;
}

/** The stack's header over a page: its title between a way back and a way out. */
export function pageHeader({
  title,
  onBack,
  onClose,
  gestureEnabled = true,
}: Header): NativeStackNavigationOptions {
  const theme = Theme(Colors.colors);
  return {
    headerStyle: theme.headerStyleBackground,
    headerShadowVisible: false,
    headerTitle: () =>
      title && (
        <Title
          accessibilityRole="header"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={theme.headerTitle}
        >
          {strings(title)}
        </Title>
      ),
    gestureEnabled,
    headerLeft: () => onBack && <HeaderBackButton onPress={() => onBack()} />,
    headerRight: () => onClose && <HeaderCloseButton onPress={() => onClose()} />,
  };
}
