import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PaymentNotice } from './PaymentNotice';
import { paymentStyles } from './paymentStyles';

interface ProcessingNoticeProps {
  /** The provider has the card: nobody has to wait until the backend lists it. */
  isCardIn?: boolean;
}

/** Whoever leaves before the card is in would miss their bank's page, and with it the card. */
export function ProcessingNotice({ isCardIn }: ProcessingNoticeProps) {
  return (
    <>
      <PaymentNotice
        icon="credit-card"
        title={strings('PaymentCreditCard.SuccessMessageTitle')}
        text={strings('PaymentCreditCard.SuccessMessage')}
      />
      {isCardIn && (
        <View style={paymentStyles(Colors.colors).stepInset}>
          <ButtonSubmit
            text={strings('Balance.backToMap')}
            call={() => NavigationService.navigate('Map')}
          />
        </View>
      )}
    </>
  );
}
