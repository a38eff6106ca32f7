import { View } from 'react-native';
import { ADYEN, APCOPAY, CHECKOUT, GENERIC_REDIRECT, STRIPE } from '@/core/constants';
import { NavigationService, type RouteName, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { HostedCardForm } from '../components/HostedCardForm';
import { paymentStyles } from '../components/paymentStyles';
import { StripePaymentSheet } from '../components/StripePaymentSheet';
import { TypedCardForm } from '../components/TypedCardForm';
import { paymentHeader, toMap } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `routeName` is where the way began; with a group the card becomes the group's. */
    AddCreditCard: { routeName?: RouteName; userGroupId?: number } | undefined;
  }
}

export const addCreditCardNavigationOptions = () =>
  paymentHeader({ title: 'Payment.addCreditCard', onBack: NavigationService.back, onClose: toMap });

/** Adds a card in the way of the tenant's provider. */
export function AddCreditCard({ route }: ScreenProps<'AddCreditCard'>) {
  const { routeName = 'Payment', userGroupId } = route.params ?? {};
  const { provider } = useSelector(selectPayment);
  useHardwareBack(NavigationService.back);
  return (
    <View style={paymentStyles(Colors.colors).screen}>
      {provider === STRIPE && <StripePaymentSheet userGroupId={userGroupId} />}
      {(provider === ADYEN || provider === CHECKOUT) && (
        <TypedCardForm
          isEncrypted={provider === ADYEN}
          isStep={routeName !== 'Payment' && routeName !== 'BusinessPayment'}
          userGroupId={userGroupId}
        />
      )}
      {(provider === APCOPAY || provider === GENERIC_REDIRECT) && (
        <HostedCardForm userGroupId={userGroupId} />
      )}
    </View>
  );
}
