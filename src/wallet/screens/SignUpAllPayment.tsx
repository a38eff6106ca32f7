/*
 * Offers a new rider the ways to pay during sign-up. Settings decide on the card row and the bank
 * methods, while the rows for Apple Pay and PayPal are rendered without a check here. A bank
 * method leads to the fee page with its name as the param, and Apple Pay hands its token to the
 * store.
 */
import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectNavigation, selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { MethodRow } from '@/payments/components/MethodRow';
import { PaymentProgress } from '@/payments/components/PaymentProgress';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { AddApplePayRow, AddCardRow, AddPaypalRow } from '@/payments/components/SourceRows';
import { PUSH_METHODS, type PushMethod } from '@/payments/pushMethods';
import { signUpHeader, toMap } from '@/payments/screens/header';
import { addApplePay } from '@/payments/store/actions';
import { StatusBar } from '@/ui/components/StatusBar';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { getPackages } from '../store/actions';

export const signUpAllPaymentNavigationOptions = () => signUpHeader();

/**
 * The order here is the order of the rows. A method also needs an entry here to get a row, even if
 * its setting is on.
 */
const BANK_METHODS: PushMethod[] = ['SOFORT', 'IDEAL', 'BANCONTACT', 'APAYA'];

/** A new rider's ways to pay. The gates decide what follows. */
export function SignUpAllPayment() {
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const methods = useSelector(selectPayment);
  const { wallet } = useSelector(selectNavigation);
  // Two lookups: PUSH_METHODS gives the name of the setting, and the payment settings say whether
  // it is on. If that holds for IDEAL alone, there is one bank row and it opens SignUpFee with
  // payment 'IDEAL'.
  const banks = BANK_METHODS.filter((method) => methods[PUSH_METHODS[method].setting]);
  // Back leads to the map and not to the previous page, the same as on the fee page that follows.
  useHardwareBack(toMap);
  // The packages aren't shown here. They are requested early because the next page picks its offer
  // from them, though it also requests them itself.
  useEffect(() => {
    dispatch(getPackages());
  }, [dispatch]);

  return (
    // The dots scroll with the list. If they were fixed, riders with a small phone wouldn't see that the list goes on.
    <ScrollView style={p.screen} contentContainerStyle={{ flexGrow: 1 }}>
      <PaymentProgress />
      <View style={[p.rows, p.stepInset, { flexGrow: 1, paddingTop: 4 }]}>
        {wallet && <AddCardRow routeName="SignUpAllPayment" userGroupId={undefined} />}
        <AddApplePayRow onAuthorised={(token) => dispatch(addApplePay({ token }))} />
        <AddPaypalRow />
        {banks.map((payment) => (
          <MethodRow
            key={payment}
            picture={PUSH_METHODS[payment].picture}
            text={strings(PUSH_METHODS[payment].name)}
            onPress={() => NavigationService.navigate('SignUpFee', { payment })}
          />
        ))}
      </View>
      <StatusBar lengthDots={2} active={1} notVisible={false} />
    </ScrollView>
  );
}
