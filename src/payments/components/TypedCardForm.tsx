import type { Action } from '@reduxjs/toolkit';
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
import type { OfPayer } from '../store/actions';
import type { TypedCard } from '../typedCard';
import { loadCardForm } from './loadCardForm';
import { paymentStyles } from './paymentStyles';

const formChunk = { load: loadCardForm };

const notice = { gap: 12, paddingTop: 80 };
const hidden = { display: 'none' } as const;

export interface TypedCardWay {
  /** Asks for the card's token, with which it is stored. */
  addCard(card: TypedCard, payer: OfPayer): Action;
  /** Nobody has to wait for it: a notice takes the form's place. */
  hasNotice: boolean;
}

interface TypedCardFormProps extends OfPayer, TypedCardWay {
  isStep: boolean;
}

/** The app's own card form, and what it hands the card to. */
export function TypedCardForm({ addCard, hasNotice, isStep, userGroupId }: TypedCardFormProps) {
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const form = useChunk(formChunk);
  const [cardSubmited, setCardSubmited] = useState(false);
  const hasFailed = useSelector((state) => state.payment.hasCardFailed);
  const isProcessing = cardSubmited && !hasFailed;

  const submit = (card: TypedCard) => {
    if (hasNotice) {
      Keyboard.dismiss();
      setCardSubmited(true);
    }
    dispatch(addCard(card, { userGroupId }));
  };

  if (!form) return <SpinnerLayer />;
  return (
    <>
      {/* Only hidden: after a failure nobody has to type it all again. */}
      <View style={isProcessing ? hidden : p.fill}>
        <form.CreditCardForm isStep={isStep} call={submit} />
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
