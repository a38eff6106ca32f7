import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PaymentNotice } from '@/payments/components/PaymentNotice';
import { PaymentProgress } from '@/payments/components/PaymentProgress';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { followPaymentReturn } from '@/payments/paymentReturn';
import { signUpHeader } from '@/payments/screens/header';
import { checkSignUpFee } from '@/signin/store/actions';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';

export const signUpProcessedNavigationOptions = () => signUpHeader();

const toChoice = () => NavigationService.navigate('SignUpAllPayment');

/** Shown while a new rider's payment is under way. */
export function SignUpProcessed() {
  const dispatch = useDispatch();
  const minutesToProcess = useSelector(selectPayment).asyncPaymentMinutesToProcess;

  useHardwareBack(toChoice);
  // Runs at each focus, because a second payment returns to the same screen, and the first one's poll may have ended.
  useFocusEffect(
    useCallback(() => {
      dispatch(checkSignUpFee());
    }, [dispatch]),
  );
  useLink('SignUpProcessed', followPaymentReturn);

  return (
    <View style={paymentStyles(Colors.colors).screen}>
      <ScrollView>
        <PaymentProgress />
        <PaymentNotice
          icon="info"
          title={strings('Payment.processedTitle')}
          text={strings('Payment.processedDesc', { minutesToProcess })}
        />
      </ScrollView>
      {/* A rider who closes the bank's page comes back without a link that leads on, and iPhones have no back key. */}
      <Footer gutter={FORM_GUTTER}>
        <ButtonSubmit white text={strings('Payment.payAnotherWay')} call={toChoice} />
      </Footer>
    </View>
  );
}
