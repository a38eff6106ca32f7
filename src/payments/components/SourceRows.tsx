import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectBranchCurrency } from '@/core/utils/money';
import { Images } from '@/ui/images';
import { type OfPayer, openPaypal } from '../store/actions';
import { selectIsAddingSource, selectIsOpeningPaypal } from '../store/selectors';
import { ApplePayButton } from './ApplePayButton';
import { MethodRow } from './MethodRow';

/** Asks Apple Pay for a card to keep: nothing is paid. */
export function AddApplePayRow({ onAuthorised }: { onAuthorised(token: string): void }) {
  const { applePay } = useSelector(selectPayment);
  const currency = useSelector(selectBranchCurrency);
  const isAdding = useSelector(selectIsAddingSource);
  if (!applePay || !currency) return null;
  return (
    <ApplePayButton
      label={strings('Payment.addApplePay')}
      inProgress={isAdding}
      onPaymentSuccess={onAuthorised}
    />
  );
}

export function AddPaypalRow({ userGroupId }: OfPayer) {
  const dispatch = useDispatch();
  const { paypal } = useSelector(selectPayment);
  const isOpening = useSelector(selectIsOpeningPaypal);
  if (!paypal) return null;
  return (
    <MethodRow
      picture={Images.paypal}
      text={strings('Payment.payPal')}
      inProgress={isOpening}
      onPress={() => dispatch(openPaypal({ userGroupId }))}
    />
  );
}
