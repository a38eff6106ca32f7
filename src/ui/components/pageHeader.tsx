import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Theme } from '../theme/theme';
import { HeaderBackButton, HeaderCloseButton } from './HeaderButtons';
import { Title } from './Title';

interface Header {
  /** The key of a text. */
  title?: string;
  /** Instead of `title`: a plain text, or a view. */
  heading?: string | ReactElement;
  onBack?(): void;
  onClose?(): void;
  gestureEnabled?: boolean;
}

/** A long title shrinks until it fits between the buttons. */
export const HeaderTitle = ({ text, color }: { text: string; color?: string }) =>
  text ? (
    <Title
      accessibilityRole="header"
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      style={[Theme(Colors.colors).headerTitle, color !== undefined && { color }]}
    >
      {text}
    </Title>
  ) : null;

/** The header of a page: its title between "Back" and "Close". */
export function pageHeader({
  title,
  heading = title && strings(title),
  onBack,
  onClose,
  gestureEnabled = true,
}: Header): NativeStackNavigationOptions {
  const theme = Theme(Colors.colors);
  return {
    headerStyle: theme.headerStyleBackground,
    headerShadowVisible: false,
    headerTitleAlign: 'center',
    headerTitle: () => (typeof heading === 'string' ? <HeaderTitle text={heading} /> : heading),
    gestureEnabled,
    headerLeft: () => onBack && <HeaderBackButton onPress={() => onBack()} />,
    headerRight: () => onClose && <HeaderCloseButton onPress={() => onClose()} />,
  };
}
