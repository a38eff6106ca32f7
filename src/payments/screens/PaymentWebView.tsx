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

/**
 * The parameters of each screen whose page has already led back to the app. After a double tap or a browser's "Back" it
 * leads back again, and the rider would read the outcome twice.
 */
const finishedPages = new WeakSet<object>();

/** A payment page inside the app. The link by which it leads back opens the wallet, which tells the outcome once. */
export function PaymentWebView({ route: { params } }: ScreenProps<'PaymentWebView'>) {
  useHardwareBack(NavigationService.back);

  function mayOpen(address: string) {
    if (!address.startsWith(profileConfig.deepLinkUrl + BUY_PACKAGE_ROUTE)) return true;
    const { success } = getUrlParams(address, 'true');
    const news = finishedPages.has(params)
      ? undefined
      : { link: { deeplinkPath: BUY_PACKAGE_ROUTE, success } };
    finishedPages.add(params);
    // The map comes first, so that no page of the purchase stays open below the wallet.
    toMap();
    setTimeout(() => NavigationService.navigate('Payment', news), 1);
    return false;
  }

  return <WebPage uri={params.uri} onNavigate={mayOpen} onArrive={mayOpen} />;
}

export const idealWebViewNavigationOptions = () =>
  pageHeader({ title: 'Privacy.headerTitle', onBack: NavigationService.back });

export const IdealWebView = ({ route }: ScreenProps<'IdealWebView'>) => (
  <WebPage uri={route.params.uri} />
);
