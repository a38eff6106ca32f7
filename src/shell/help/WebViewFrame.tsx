import { useState } from 'react';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { pageHeader } from '@/ui/components/pageHeader';
import { HelpPage } from './HelpPage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    WebViewFrame:
      | {
          url?: string;
          /** The name that the tenant gave the link. */
          headerTitle?: string;
        }
      | undefined;
  }
}

export const webViewFrameNavigationOptions = ({ route }: ScreenProps<'WebViewFrame'>) =>
  pageHeader({ heading: route.params?.headerTitle, onClose: NavigationService.back });

/** One of the tenant's own links, shown inside the app. */
export function WebViewFrame({ route }: ScreenProps<'WebViewFrame'>) {
  // Keeps the first address, even if the route's parameters change.
  const [address] = useState(route.params?.url ?? '');
  return <HelpPage uri={address} />;
}
