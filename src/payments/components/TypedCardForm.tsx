import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { Text } from '@/ui/components/Text';
import { useChunk } from '@/ui/components/useChunk';
import { getAdyenToken, getCheckoutToken, type OfPayer } from '../store/actions';
import { adyenCardOf, checkoutCardOf, type TypedCard } from '../typedCard';
import { loadCardForm } from './loadCardForm';
import { paymentStyles } from './paymentStyles';

const formChunk = { load: loadCardForm };

const notice = { gap: 12, paddingTop: 80 };
const hidden = { display: 'none' } as const;

interface TypedCardFormProps extends OfPayer {
  /** The card is encrypted on the phone; else it goes to the provider for a token. */
  isEncrypted: boolean;
  isStep: boolean;
}

/** The app's own card form, and what it hands the card to. */
export function TypedCardForm({ isEncrypted, isStep, userGroupId }: TypedCardFormProps) {
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const form = useChunk(formChunk);
  const [cardSubmited, setCardSubmited] = useState(false);
  const hasFailed = useSelector((state) => state.payment.hasCardFailed);
  const isProcessing = cardSubmited && !hasFailed;

  const addAdyenCard = (card: TypedCard) => {
    Keyboard.dismiss();
    setCardSubmited(true);
    dispatch(getAdyenToken({ cardInfo: adyenCardOf(card), userGroupId }));
  };
  const addCheckoutCard = (card: TypedCard) =>
    dispatch(getCheckoutToken({ cardInfo: checkoutCardOf(card), userGroupId }));

  if (!form) return <SpinnerLayer />;
  return (
    <>
      {/* Only hidden: after a failure nobody has to type it all again. */}
      <View style={isProcessing ? hidden : p.fill}>
        <form.CreditCardForm isStep={isStep} call={isEncrypted ? addAdyenCard : addCheckoutCard} />
      </View>
      {isProcessing && (
        <View style={[p.stepInset, notice]}>
          <Text style={p.headline}>{strings('PaymentCreditCard.SuccessMessageTitle')}</Text>
          <Text style={[p.description, { marginBottom: 40 }]}>
            {strings('PaymentCreditCard.SuccessMessage')}
          </Text>
          <ButtonSubmit
            text={strings('Balance.backToMap')}
            call={() => NavigationService.navigate('Map')}
          />
        </View>
      )}
    </>
  );
}
