/*
 * Builds the navigation options for a form's header: a centred title, a close button on the right
 * and, if the caller can go back, a back button on the left. The caller decides what both buttons
 * do.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { HeaderBackButton, HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';
import { Theme } from '@/ui/theme/theme';

interface HeaderWays {
  close: () => void;
  back?: () => void;
}

/** The header of every form of signing in and up. */
export function formHeader(
  titleKey: string,
  { close, back }: HeaderWays,
): NativeStackNavigationOptions {
  // Read at each call and not when the module loads.
  const theme = Theme(Colors.colors);
  return {
    headerShown: true,
    headerStyle: theme.headerStyleAuth,
    headerShadowVisible: false,
    headerTitleAlign: 'center',
    headerTitle: () => <Title style={theme.headerTitle}>{strings(titleKey)}</Title>,
    // Without `back` there is no button of ours here.
    headerLeft: () => back && <HeaderBackButton onPress={back} />,
    headerRight: () => <HeaderCloseButton onPress={close} />,
  };
}
