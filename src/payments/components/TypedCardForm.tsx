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
  /** Asks for the card's token. */
  addCard(card: TypedCard, payer: OfPayer): CardTokenRequest;
  /** Shows a notice while the card is being stored, with a button back to the map. */
  takesLong?: boolean;
}

interface TypedCardFormProps extends OfPayer, TypedCardWay {
  isStep: boolean;
}

/** The app's own card form. */
export function TypedCardForm({ addCard, takesLong, isStep, userGroupId }: TypedCardFormProps) {
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const isAdding = useSelector(selectIsAddingSource);
  const [isSubmitted, setIsSubmitted] = useState(false);
  // Also ends when the bank's page opens, so that the rider can correct a card that the bank declines.
  const isProcessing = takesLong && isSubmitted && isAdding;

  const submit = (card: TypedCard) => {
    Keyboard.dismiss();
    setIsSubmitted(true);
    dispatch(addCard(card, { userGroupId }));
  };

  return (
    <>
      {/* Hidden, not removed: after a failure the entries are still there. */}
      <View style={isProcessing ? hidden : p.fill}>
        <CreditCardForm isStep={isStep} call={submit} />
      </View>
      {isProcessing && <ProcessingNotice />}
    </>
  );
}
