/*
 * Shows the account form, with two ways out that differ: the header goes one page back, the
 * hardware back button goes to the map.
 */
import { NavigationService } from '@/core/navigation';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { ProfileForm } from '../components/ProfileForm';

export const editProfileNavigationOptions = () =>
  pageHeader({
    title: 'Profile.editAccount',
    onBack: NavigationService.back,
    gestureEnabled: false,
  });

/** The rider's account. */
export function EditProfile() {
  useHardwareBack(() => NavigationService.navigate('Map'));
  return <ProfileForm />;
}
