/*
 * Shows the starting page of the business profile, from which the main button leads to creating a
 * group and the text button to entering the code of an existing one. The page keeps no state of
 * its own.
 */
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { IntroCard } from '@/ui/components/IntroCard';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { profileStyles } from '../../components/profileStyles';
import { type BusinessParams, businessHeader, FROM_WALLET, TITLE } from './header';

/**
 * Adds the route to the shared parameter types, so that TypeScript checks calls to `navigate`.
 * `undefined` allows opening the page without params, as `toIntro` does.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    Business: BusinessParams | undefined;
  }
}

/**
 * Without params `businessHeader` falls back to an empty object: closing then leads to the wallet,
 * and the header isn't darkened.
 */
export const businessNavigationOptions = ({ route }: ScreenProps<'Business'>) =>
  businessHeader(route.params);

/** Offers to create a business group or to join one. */
export function Business() {
  const paddingBottom = useBottomInset();
  useHardwareBack(NavigationService.back);
  return (
    <View style={[profileStyles(Colors.colors).screen, { paddingBottom }]}>
      <IntroCard
        iconName="briefcase"
        text={strings(TITLE)}
        description={strings('BusinessAccount.businessProfileDesc')}
        buttonText={strings('Payment.getStarted')}
        buttonOnPress={() => NavigationService.navigate('BusinessProfile', FROM_WALLET)}
        hasTextButton
        textButtonText={strings('BusinessAccount.joinExistingBusiness')}
        textButtonOnPress={() => NavigationService.navigate('BusinessCode', FROM_WALLET)}
      />
    </View>
  );
}
