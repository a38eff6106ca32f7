import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import type { CardTokenRequest, OfPayer } from '../store/actions';
import { selectIsAddingSource } from '../store/selectors';
import type { TypedCard } from '../typedCard';
import { CreditCardForm } from './CreditCardForm';
import { ProcessingNotice } from './ProcessingNotice';
import { paymentStyles } from './paymentStyles';

const hidden = { display: 'none' } as const;

export interface TypedCardWay {
  /** Asks for the card's token, with which it is stored. */
  addCard(card: TypedCard, payer: OfPayer): CardTokenRequest;
  /** A notice takes the form's place, from which the rider can go on. */
  takesLong?: boolean;
}

interface TypedCardFormProps extends OfPayer, TypedCardWay {
  isStep: boolean;
}

/** The app's own card form, and what it hands the card to. */
export function TypedCardForm({ addCard, takesLong, isStep, userGroupId }: TypedCardFormProps) {
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const isAdding = useSelector(selectIsAddingSource);
  const [isSubmitted, setIsSubmitted] = useState(false);
  // It ends also at the bank, whose page the rider may close.
  const isProcessing = takesLong && isSubmitted && isAdding;

  const submit = (card: TypedCard) => {
    Keyboard.dismiss();
    setIsSubmitted(true);
    dispatch(addCard(card, { userGroupId }));
  };

  return (
    <>
      {/* Only hidden: after a failure nobody has to type it all again. */}
      <View style={isProcessing ? hidden : p.fill}>
        <CreditCardForm isStep={isStep} call={submit} />
      </View>
      {isProcessing && <ProcessingNotice />}
    </>
  );
}
