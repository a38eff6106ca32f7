/*
 * Offers the ways to add a payment source as rows that hide themselves when the settings or the
 * store lack what they need, so a caller can place them without checks. The card row leads to
 * another screen, the Apple Pay row hands a token to its caller, and the PayPal row dispatches an
 * action.
 */
import { NavigationService, type ParamList } from '@/core/navigation';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectBranchCurrency } from '@/core/utils/money';
import { Images } from '@/ui/images';
import { selectCardProvider } from '../cardProviders';
import { type OfPayer, openPaypal } from '../store/actions';
import { selectIsAddingSource, selectIsOpeningPaypal } from '../store/selectors';
import { ApplePayButton } from './ApplePayButton';
import { MethodRow } from './MethodRow';

/** Empty if the tenant takes no cards, or takes them through a provider that this version doesn't know. */
export function AddCardRow(payer: ParamList['AddCreditCard']) {
  const provider = useSelector(selectCardProvider);
  if (!provider) return null;
  return (
    <MethodRow
      text={strings('Payment.creditCard')}
      onPress={() => NavigationService.navigate('AddCreditCard', payer)}
    />
  );
}

/** Asks Apple Pay for a card to store; nothing is paid. */
export function AddApplePayRow({ onAuthorised }: { onAuthorised(token: string): void }) {
  const { applePay } = useSelector(selectPayment);
  const currency = useSelector(selectBranchCurrency);
  // Takes over from the button's own waiting state: once the sheet has closed and the token is
  // handed on, the row goes on spinning while the source is added.
  const isAdding = useSelector(selectIsAddingSource);
  // The currency is a condition only and isn't passed on; the button selects its request from the
  // store itself.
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
