/*
 * Sums up a group that has got its payment source: the e-mail address, the card and a paragraph of
 * terms. It holds no state: the parent decides when it is open and clears that in `closeModal`.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { strings } from '@/core/texts/strings';
import { toWallet } from '@/payments/screens/header';
import { ModalBottom } from '@/ui/components/ModalBottom';
import {
  ModalCard,
  ModalHeader,
  ModalSeparator,
  ModalText,
  ModalTextBlock,
} from '@/ui/components/ModalElements';
import { profileStyles } from '../../components/profileStyles';

interface BusinessModalProps {
  isOpen: boolean;
  closeModal(): void;
  email: string;
  card: PaymentSource;
}

/** Shown when the business account can pay. */
export function BusinessModal({ isOpen, closeModal, email, card }: BusinessModalProps) {
  const s = profileStyles(Colors.colors);
  const title = strings('BusinessAccount.business');
  // A source without `last4`, or with an empty one, gets the wording without digits, so the
  // sentence has no gap in it.
  const terms = card.last4
    ? strings('BusinessAccount.businessModalTParagraph', { last4digits: card.last4 })
    : strings('BusinessAccount.businessModalParagraphWithoutCard');
  // Used by the main button and by the card's "switch" button. It closes first because `isOpen`
  // belongs to the parent: going to the wallet alone would leave it true. Dismissing the sheet
  // calls `closeModal` by itself, so the rider stays on the page.
  const leave = () => {
    closeModal();
    toWallet();
  };
  return (
    <ModalBottom
      isOpen={isOpen}
      closeModal={closeModal}
      accessibilityLabel={title}
      backButtonClose
      hasButton
      buttonText={strings('Payment.createAccount')}
      buttonOnPress={leave}
    >
      <View style={s.sheetBody}>
        <ModalHeader headerText={title} />
        <ModalSeparator hasLine style={s.divider} />
        <ModalTextBlock leftText={strings('BusinessAccount.email')} rightText={email} />
        <ModalCard
          card={card}
          textButtonText={strings('Payment.switch')}
          textButtonOnPress={leave}
          customCardStyle={{ marginTop: 0 }}
        />
        <ModalSeparator hasLine style={s.divider} />
        <ModalText isParagraph text={terms} />
      </View>
    </ModalBottom>
  );
}
