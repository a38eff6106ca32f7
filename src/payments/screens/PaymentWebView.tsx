import { profileConfig } from '@/core/config';
import { BUY_PACKAGE_ROUTE } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { getUrlParams } from '@/core/utils/addresses';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { WebPage } from '@/ui/components/WebPage';
import { toMap } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    PaymentWebView: { uri: string };
    IdealWebView: { uri: string };
  }
}

export const paymentWebViewNavigationOptions = () => pageHeader({ onClose: toMap });

/** Keeps the page's way back into the app out of the web view, and hands it to the wallet. */
function handleShouldStartLoadWithRequest(address: string) {
  if (!address.startsWith(profileConfig.deepLinkUrl + BUY_PACKAGE_ROUTE)) return true;
  const link = { deeplinkPath: BUY_PACKAGE_ROUTE, success: getUrlParams(address, 'true').success };
  // By way of the map, so that nothing of the purchase stays open below the wallet.
  toMap();
  setTimeout(() => NavigationService.navigate('Payment', { link }), 1);
  return false;
}

/** A payment page inside the app. */
export function PaymentWebView({ route }: ScreenProps<'PaymentWebView'>) {
  useHardwareBack(NavigationService.back);
  return <WebPage uri={route.params.uri} onNavigate={handleShouldStartLoadWithRequest} />;
}

export const idealWebViewNavigationOptions = () =>
  pageHeader({ title: 'Privacy.headerTitle', onBack: NavigationService.back });

export const IdealWebView = ({ route }: ScreenProps<'IdealWebView'>) => (
  <WebPage uri={route.params.uri} />
);
