import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { tellSourceReturn } from '@/payments/alerts';
import { PaymentProgress } from '@/payments/components/PaymentProgress';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { signUpHeader } from '@/payments/screens/header';
import { sourceReturned } from '@/payments/store/actions';
import { checkSignUpFee } from '@/signin/store/actions';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';

export const signUpProcessedNavigationOptions = () => signUpHeader();

const notice = { alignItems: 'center', gap: 24, paddingVertical: 32 } as const;

const toChoice = () => NavigationService.navigate('SignUpAllPayment');

/** Stands while a new rider's payment is on its way. */
export function SignUpProcessed() {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const dispatch = useDispatch();
  const minutesToProcess = useSelector(selectPayment).asyncPaymentMinutesToProcess;

  useHardwareBack(toChoice);
  // Not only at mount: a second payment comes back to the notice of the first, whose poll may be over.
  useFocusEffect(
    useCallback(() => {
      dispatch(checkSignUpFee());
    }, [dispatch]),
  );
  useLink('SignUpProcessed', ({ success }) => {
    tellSourceReturn(success);
    dispatch(sourceReturned());
    // The notice may have stood for a while, with the poll in its pause.
    dispatch(checkSignUpFee());
  });

  return (
    <View style={p.screen}>
      <ScrollView>
        <PaymentProgress />
        <View style={[p.stepInset, notice]}>
          <Icon name="info" size={40} color={ink(colors)} />
          <Text accessibilityRole="header" style={p.headline}>
            {strings('Payment.processedTitle')}
          </Text>
          <Text style={p.description}>
            {strings('Payment.processedDesc', { minutesToProcess })}
          </Text>
        </View>
      </ScrollView>
      {/* Whoever just closes the bank's page sends no word back, and iPhones have no back key. */}
      <Footer gutter={FORM_GUTTER}>
        <ButtonSubmit white text={strings('Payment.payAnotherWay')} call={toChoice} />
      </Footer>
    </View>
  );
}
