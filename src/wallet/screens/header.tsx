/*
 * Builds the native stack's header options for wallet pages from a text key and two optional
 * handlers, each of which brings its own button.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { HeaderBackButton, HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';
import { Theme } from '@/ui/theme/theme';

interface Header {
  /** The key of a text. */
  title?: string;
  onBack?(): void;
  onClose?(): void;
  gestureEnabled?: boolean;
}

export function walletHeader({
  title,
  onBack,
  onClose,
  gestureEnabled = true,
}: Header): NativeStackNavigationOptions {
  // Read at each call, so the options take the palette that is current when they are built.
  const theme = Theme(Colors.colors);
  return {
    headerStyle: theme.headerStyleBackground,
    headerShadowVisible: false,
    headerTitle: () =>
      title && (
        <Title numberOfLines={1} style={theme.headerTitle}>
          {strings(title)}
        </Title>
      ),
    gestureEnabled,
    // The wrapper drops the press event, so handlers are called without arguments.
    headerLeft: () => onBack && <HeaderBackButton onPress={() => onBack()} />,
    headerRight: () => onClose && <HeaderCloseButton onPress={() => onClose()} />,
  };
}
