/*
 * Lets a rider type a code that is redeemed in place of the sign-up fee. The typed text and the
 * open state of the sheet live in this component. The footer's button and the keyboard's submit
 * key share one check, which opens the sheet; the sheet's button then dispatches the redemption
 * with the text as typed. The store's progress flags flow back into the sheet.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PaymentProgress } from '@/payments/components/PaymentProgress';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { signUpHeader, toMap } from '@/payments/screens/header';
import { PromotionModal } from '@/payments/sheets/PromotionModal';
import { selectCustomerInProgress } from '@/signin/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { Input } from '@/ui/components/Input';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';
import { redeemVoucher } from '../store/actions';
import { selectRedeemInProgress } from '../store/selectors';

export const signUpPromotionNavigationOptions = () => signUpHeader(NavigationService.back);

/**
 * Nothing is trimmed, so spaces count: "AB" leaves the button disabled, "ABC" enables it.
 */
const SHORTEST_CODE = 3;

/** Takes a code instead of the sign-up fee. */
export function SignUpPromotion() {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const dispatch = useDispatch();
  const isRedeeming = useSelector(selectRedeemInProgress);
  // Either flag keeps the sheet busy, so it stays busy if one request ends while the other is
  // still running.
  const inProgress = useSelector(selectCustomerInProgress) || isRedeeming;
  const [voucherCode, setVoucherCode] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const { ref, overlap } = useKeyboardOverlap();
  useHardwareBack(toMap);

  const isTooShort = voucherCode.length < SHORTEST_CODE;
  const apply = () => {
    // The keyboard's submit key gets here even while the button is disabled, so the length has to
    // be checked again.
    if (isTooShort) return;
    // Dismissed first, so that the keyboard does not stay up under the sheet.
    Keyboard.dismiss();
    setIsOpen(true);
  };

  // The measured overlap becomes bottom padding, which keeps the footer's button above the
  // keyboard.
  return (
    <View ref={ref} style={[p.screen, { paddingBottom: overlap }]}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <PaymentProgress />
        <View style={[p.stepInset, { gap: 10 }]}>
          <View style={[p.frame, p.row]}>
            <Input
              placeholder={strings('Profile.promoCode')}
              selectionColor={colors.ACTIVE}
              autoCapitalize="none"
              autoCorrect={false}
              value={voucherCode}
              onChange={setVoucherCode}
              onSubmitEditing={apply}
              style={p.input}
            />
          </View>
          <Text style={p.note}>{strings('Profile.enterPromoCode')}</Text>
        </View>
      </ScrollView>
      <Footer gutter={FORM_GUTTER}>
        <ButtonSubmit text={strings('Profile.applyPromotion')} disabled={isTooShort} call={apply} />
      </Footer>
      <PromotionModal
        isOpen={isOpen}
        closeModal={() => setIsOpen(false)}
        inProgress={inProgress}
        buttonOnPress={() => dispatch(redeemVoucher({ voucherCode, signUpFee: true }))}
      />
    </View>
  );
}
