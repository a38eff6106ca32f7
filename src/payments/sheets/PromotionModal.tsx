import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ModalHeader, ModalSeparator, ModalText } from '@/ui/components/ModalElements';
import { paymentStyles } from '../components/paymentStyles';
import { WalletSheet } from '../components/WalletSheet';

interface PromotionModalProps {
  isOpen: boolean;
  closeModal(): void;
  buttonOnPress(): void;
  inProgress: boolean;
}

/** Asks before a code is redeemed instead of the sign-up fee. */
export function PromotionModal({ inProgress, ...sheet }: PromotionModalProps) {
  const title = strings('Profile.signUpFeeTitle');
  return (
    <WalletSheet
      {...sheet}
      accessibilityLabel={title}
      hasButton
      buttonText={strings('Payment.buy')}
      buttonInProgress={inProgress}
    >
      <View style={paymentStyles(Colors.colors).sheetBody}>
        <ModalHeader headerText={title} />
        <ModalSeparator hasLine />
        <ModalText text={strings('Profile.signUpPromotionText')} />
      </View>
    </WalletSheet>
  );
}
