import { useEffect } from 'react';
import { View } from 'react-native';
import { NavigationService, type RouteName, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { hideFromAppSwitcher } from '@/platform/appSwitcher';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { selectCardProvider } from '../cardProviders';
import { paymentStyles } from '../components/paymentStyles';
import { paymentHeader, toMap } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /**
     * `routeName` is the screen that the rider comes from. With `userGroupId`, the card becomes the group's. Both must
     * be given, because a form that is still open below would otherwise keep those of its last payer.
     */
    AddCreditCard: { routeName: RouteName; userGroupId: number | undefined };
  }
}

export const addCreditCardNavigationOptions = () =>
  paymentHeader({ title: 'Payment.addCreditCard', onBack: NavigationService.back, onClose: toMap });

/** Adds a card through the tenant's provider. */
export function AddCreditCard({ route }: ScreenProps<'AddCreditCard'>) {
  const { routeName = 'Payment', userGroupId } = route.params ?? {};
  const provider = useSelector(selectCardProvider);
  useHardwareBack(NavigationService.back);
  useEffect(hideFromAppSwitcher, []);
  return (
    <View style={paymentStyles(Colors.colors).screen}>
      {provider &&
        ('addCard' in provider ? (
          <provider.Form
            addCard={provider.addCard}
            takesLong={provider.takesLong}
            isStep={routeName !== 'Payment' && routeName !== 'BusinessPayment'}
            userGroupId={userGroupId}
          />
        ) : (
          <provider.Form userGroupId={userGroupId} />
        ))}
    </View>
  );
}
