/*
 * Introduces memberships to a rider on a single card whose button leads to the plans. It loads
 * nothing and keeps no state.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { useListEnd } from '@/ui/components/Footer';
import { IntroCard } from '@/ui/components/IntroCard';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';

/**
 * No title is given, as the card carries its own. Closing names the wallet as its target, while
 * the hardware key goes back to whichever screen came before.
 */
export const membershipNavigationOptions = () =>
  pageHeader({ onClose: () => NavigationService.navigate('Payment'), gestureEnabled: false });

export function Membership() {
  useHardwareBack(NavigationService.back);
  return (
    <View style={[pageStyles(Colors.colors).screen, useListEnd(0)]}>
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
