import { NavigationService } from '@/core/navigation';
import { pageHeader } from '@/ui/components/pageHeader';

export const toMap = () => NavigationService.navigate('Map');
export const toWallet = () => NavigationService.navigate('Payment');

/** Without the swipe back: most of these screens have their own way back. */
export const paymentHeader = (header: Parameters<typeof pageHeader>[0]) =>
  pageHeader({ ...header, gestureEnabled: false });

export const signUpHeader = (onBack = toMap) => paymentHeader({ title: 'Login.signUp', onBack });
