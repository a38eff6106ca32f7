import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { IntroCard } from '@/ui/components/IntroCard';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useListEnd } from '../components/Footer';
import { walletStyles } from '../components/walletStyles';
import { walletHeader } from './header';

export const membershipNavigationOptions = () =>
  walletHeader({ onClose: () => NavigationService.navigate('Payment'), gestureEnabled: false });

export function Membership() {
  useHardwareBack(NavigationService.back);
  return (
    <View style={[walletStyles(Colors.colors).screen, useListEnd(0)]}>
      <IntroCard
        iconName="users"
        text={strings('Membership.membership')}
        description={strings('Membership.membershipProfileDesc')}
        buttonText={strings('Payment.getStarted')}
        buttonOnPress={() => NavigationService.navigate('MembershipPackages')}
      />
    </View>
  );
}
