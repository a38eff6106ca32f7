import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useState } from 'react';
import { width } from '@/core/config';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';
import { Theme } from '@/ui/theme/theme';
import { HelpPage } from './HelpPage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    WebViewFrame:
      | {
          url?: string;
          /** Shown as it stands: the name that the tenant gave the link. */
          headerTitle?: string;
        }
      | undefined;
  }
}

/** Clear of the cross on either side. */
const TITLE_WIDTH = 0.66 * width;

export function webViewFrameNavigationOptions({
  route,
}: ScreenProps<'WebViewFrame'>): NativeStackNavigationOptions {
  const theme = Theme(Colors.colors);
  return {
    headerStyle: theme.headerStyle,
    headerShadowVisible: false,
    headerTitle: () => (
      <Title numberOfLines={1} style={[theme.headerTitle, { maxWidth: TITLE_WIDTH }]}>
        {route.params?.headerTitle}
      </Title>
    ),
    headerRight: () => <HeaderCloseButton onPress={NavigationService.back} />,
  };
}

/** One of the tenant's own links, shown inside the app. */
export function WebViewFrame({ route }: ScreenProps<'WebViewFrame'>) {
  // The page that the rider opened stays, whatever the parameters become.
  const [address] = useState(route.params?.url ?? '');
  return <HelpPage uri={address} />;
}
