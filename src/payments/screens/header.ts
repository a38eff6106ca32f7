import { NavigationService } from '@/core/navigation';
import { walletHeader } from '@/wallet/screens/header';

export const toMap = () => NavigationService.navigate('Map');
export const toWallet = () => NavigationService.navigate('Payment');

/** No swipe leads back: most of these screens have a way back of their own. */
export const paymentHeader = (header: Parameters<typeof walletHeader>[0]) =>
  walletHeader({ ...header, gestureEnabled: false });

export const signUpHeader = (onBack = toMap) => paymentHeader({ title: 'Login.signUp', onBack });
