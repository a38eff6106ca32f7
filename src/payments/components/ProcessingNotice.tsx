import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PaymentNotice } from './PaymentNotice';
import { paymentStyles } from './paymentStyles';

/** Shown while a new card is being stored. The rider need not wait. */
export const ProcessingNotice = () => (
  <>
    <PaymentNotice
      icon="credit-card"
      title={strings('PaymentCreditCard.SuccessMessageTitle')}
      text={strings('PaymentCreditCard.SuccessMessage')}
    />
    <View style={paymentStyles(Colors.colors).stepInset}>
      <ButtonSubmit
        text={strings('Balance.backToMap')}
        call={() => NavigationService.navigate('Map')}
      />
    </View>
  </>
);
