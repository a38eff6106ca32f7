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
     * `routeName` is where the rider has come from; with a group the card becomes the group's. Both are always given:
     * an open form below would keep its last payer's.
     */
    AddCreditCard: { routeName: RouteName; userGroupId: number | undefined };
  }
}

export const addCreditCardNavigationOptions = () =>
  paymentHeader({ title: 'Payment.addCreditCard', onBack: NavigationService.back, onClose: toMap });

/** Adds a card by the tenant's provider. */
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
