import { NavigationService } from '@/core/navigation';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { walletHeader } from '@/wallet/screens/header';
import { ProfileForm } from '../components/ProfileForm';

export const editProfileNavigationOptions = () =>
  walletHeader({
    title: 'Profile.editAccount',
    onBack: NavigationService.back,
    gestureEnabled: false,
  });

/** The rider's account. Its back key also answers for the editors above it. */
export function EditProfile() {
  useHardwareBack(() => NavigationService.navigate('Map'));
  return <ProfileForm />;
}
